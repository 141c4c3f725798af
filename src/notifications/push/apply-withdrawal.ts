import { getShownNotifications, removeNotification } from '@/device/notifications';

import { readPayload } from './push-payload';

/** Takes back what was shown of a chat that the user has answered elsewhere. Tells whether the payload asked for that. */
export async function applyWithdrawal(data: unknown): Promise<boolean> {
  const { type, chatId } = readPayload(data);
  if (type !== 'withdraw' || !chatId) return false;
  const shown = await getShownNotifications();
  const withdrawn = shown.filter(({ id, data }) => readPayload(data).chatId === chatId || id.includes(chatId));
  await Promise.all(withdrawn.map(({ id }) => removeNotification(id)));
  return true;
}
