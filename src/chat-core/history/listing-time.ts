import { inertChatPlatform, untilOnline, type ChatPlatform } from '../transport/chat-platform';

/** So long a server may take until its list of messages tells of a change. */
export const LISTING_MS = 3000;

/** Whether the server's list tells so, now or some seconds later. Rejects when the server can't be asked. */
export async function hearsInTime(ask: () => Promise<boolean>, platform: ChatPlatform = inertChatPlatform) {
  const askOnline = () => untilOnline(platform).then(ask);
  if (await askOnline()) return true;
  await new Promise((resolve) => setTimeout(resolve, LISTING_MS));
  return askOnline();
}
