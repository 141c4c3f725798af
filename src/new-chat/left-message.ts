import { startStore } from '@/device/key-value-store';
import { onAccountGone } from '@/shell/session/account-data';

const STORAGE_KEY = 'orvane.mobile.first-message.v1';

/** The first message of a chat or an app that was still being made when the client was closed: nobody else has it. */
let left = startStore.getItem(STORAGE_KEY);
onAccountGone(() => (left = null));

export const keepFirstMessage = (message: string) => startStore.setItem(STORAGE_KEY, message);
export const dropFirstMessage = () => startStore.removeItem(STORAGE_KEY);

export function takeLeftMessage(): string | null {
  const message = left;
  if (message) dropFirstMessage();
  left = null;
  return message;
}
