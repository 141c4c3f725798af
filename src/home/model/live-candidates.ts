import { compareActivity } from '@/data/chats/chat-order';
import { hasChat } from '@/data/chats/home-chat';
import { withoutRepeats } from '@/data/lists/paging';

import type { ChatTarget } from './home-model';
import type { LiveCandidate } from '../live/probe-list';

/**
 * The listed chats, the latest activity first. A chat that is in several lists counts once, as the first list has it.
 */
export const liveCandidates = (listed: ChatTarget[]): LiveCandidate[] =>
  withoutRepeats(listed, ({ chat }) => chat.id)
    .filter(({ chat }) => hasChat(chat))
    .sort((one, other) => compareActivity(one.chat, other.chat))
    .map(({ base, chat: { id, isApp, appId, name, lastModifiedTime, createdTime } }) => ({
      baseId: base.id,
      chatId: id,
      isApp,
      appId,
      name,
      lastModifiedTime: lastModifiedTime ?? createdTime,
    }));
