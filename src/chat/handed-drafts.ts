import { startStore } from '@/device/key-value-store';
import { onAccountGone } from '@/shell/session/account-data';

const STORAGE_KEY = 'orvane.mobile.handed-drafts.v1';

function readStored(): [string, string][] {
  try {
    return JSON.parse(startStore.getItem(STORAGE_KEY) ?? '[]');
  } catch {
    return [];
  }
}

/**
 * Texts that a screen of the client hands to the chat that it opens, by the id of the chat or of the app. They don't travel
 * in the address: any web page can link to a chat, and must not speak to the agent in the user's name.
 * One that the app was closed over is sent when its chat is opened the next time.
 */
const drafts = new Map(readStored());

const store = () =>
  drafts.size ? startStore.setItem(STORAGE_KEY, JSON.stringify([...drafts])) : startStore.removeItem(STORAGE_KEY);

export function handDraft(id: string, text: string) {
  drafts.set(id, text);
  store();
}

export const handedDraft = (id: string) => drafts.get(id);

export function dropHandedDraft(id: string) {
  if (drafts.delete(id)) store();
}

onAccountGone(() => drafts.clear());
