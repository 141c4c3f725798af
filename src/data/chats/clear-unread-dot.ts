import type { InfiniteData, QueryClient } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import type { IGetRecentChatsVo } from '@/api/chat/get-recent-chats';
import { queryKeys } from '@/shell/queries/query-keys';

import { changeLists, updateHomeChats } from './cached-chats';
import type { HistoryList, HomeChat } from './home-chat';

/** Takes the dot off a chat in every cached list, before the server is asked for the lists again. */
export function clearUnreadDot(cache: QueryClient, baseId: string, chatId: string) {
  const clear = <Chat extends Pick<ChatHistoryItem, 'id' | 'state' | 'unread'>>(chat: Chat): Chat => {
    const hasDot = chat.unread || chat.state === 'completed' || chat.state === 'failed';
    return chat.id === chatId && hasDot ? { ...chat, unread: false, state: 'idle' } : chat;
  };
  const clearList = (list: HistoryList) => ({ ...list, chats: list.chats.map(clear) });
  const clearPages = ({ pages, ...recent }: InfiniteData<IGetRecentChatsVo>) => ({
    ...recent,
    pages: pages.map((page) => ({ ...page, list: page.list.map(clear) })),
  });

  const { chatHistory, routineRunsAll, spaceHomeAll, recentChatsAll, pinnedChats } = queryKeys;
  changeLists(cache, chatHistory(baseId), clearList);
  changeLists(cache, routineRunsAll, clearList);
  updateHomeChats(cache, clear);
  changeLists(cache, recentChatsAll, clearPages);
  changeLists(cache, pinnedChats, (chats: HomeChat[]) => chats.map(clear));

  // A list that is on its way may be from before, and would bring the dot back.
  for (const queryKey of [chatHistory(baseId), routineRunsAll, spaceHomeAll, recentChatsAll, pinnedChats]) {
    void cache.refetchQueries({ queryKey, fetchStatus: 'fetching' });
  }
}
