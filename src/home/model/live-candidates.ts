import { activityTime, compareActivity } from '@/data/chats/chat-order';
import { hasChat } from '@/data/chats/home-chat';
import { withoutRepeats } from '@/data/lists/paging';

import type { ChatTarget } from './home-model';
import { LIVE_WINDOW_MS, type LiveCandidate } from '../live/probe-list';

/**
 * The chats with activity of late, the latest first. A chat that is in several lists counts once, as the first list has it. The
 * home may list thousands, and looks for these again with each letter of a search.
 */
export function liveCandidates(listed: ChatTarget[]): LiveCandidate[] {
  const start = Date.now() - LIVE_WINDOW_MS;
  const recent = listed.filter(({ chat }) => Date.parse(activityTime(chat)) > start && hasChat(chat));
  return withoutRepeats(recent, ({ chat }) => chat.id)
    .sort((one, other) => compareActivity(one.chat, other.chat))
    .map(({ base, chat }) => ({
      baseId: base.id,
      chatId: chat.id,
      isApp: chat.isApp,
      appId: chat.appId,
      name: chat.name,
      lastModifiedTime: activityTime(chat),
    }));
}
