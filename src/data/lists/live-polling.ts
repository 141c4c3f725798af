import type { IChatActivityState } from '@/api/chat/chat-activity-state';
import { CHAT_HISTORY_MAX_PAGE_SIZE } from '@/api/chat/get-chat-history';

export const LIVE_POLL_MS = 5000;

export const isLiveState = (state?: string): boolean => state === 'running' || state === 'waiting_input';

/**
 * How soon a list is read again: as long as a chat in it works or waits, its row is out of date in a moment. A list so long
 * that it takes several requests is read as much less often.
 */
export function refetchWhileLive(chats: { state?: IChatActivityState }[] = []): number | false {
  const isLive = chats.some(({ state }) => isLiveState(state));
  return isLive && LIVE_POLL_MS * Math.ceil(chats.length / CHAT_HISTORY_MAX_PAGE_SIZE);
}
