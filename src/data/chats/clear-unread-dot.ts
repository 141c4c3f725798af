import type { InfiniteData, QueryClient } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import type { IGetRecentChatsVo } from '@/api/chat/get-recent-chats';
import { queryKeys } from '@/shell/queries/query-keys';

import { updateHomeChats } from './cached-chats';
import type { HistoryList, HomeChat } from './home-chat';

/** Takes the dot off a chat in every cached list, before the server is asked for the lists again. */
export function clearUnreadDot(cache: QueryClient, baseId: string, chatId: string) {
  const clear = <Chat extends Pick<ChatHistoryItem, 'id' | 'state' | 'unread'>>(chat: Chat): Chat => {
    const hasDot = chat.unread || chat.state === 'completed' || chat.state === 'failed';
    return chat.id === chatId && hasDot ? { ...chat, unread: false, state: 'idle' } : chat;
  };
  const clearList = (list?: HistoryList) => list && { ...list, chats: list.chats.map(clear) };

  cache.setQueryData<HistoryList>(queryKeys.chatHistory(baseId), clearList);
  cache.setQueriesData<HistoryList>({ queryKey: queryKeys.routineRunsAll }, clearList);
  updateHomeChats(cache, clear);
  cache.setQueriesData<InfiniteData<IGetRecentChatsVo>>(
    { queryKey: queryKeys.recentChatsAll },
    (recent) => recent && { ...recent, pages: recent.pages.map((page) => ({ ...page, list: page.list.map(clear) })) },
  );
  cache.setQueryData<HomeChat[]>(queryKeys.pinnedChats, (chats) => chats?.map(clear));

  // A list that is on its way may be from before, and would bring the dot back.
  const { chatHistory, routineRunsAll, spaceHomeAll, recentChatsAll, pinnedChats } = queryKeys;
  for (const queryKey of [chatHistory(baseId), routineRunsAll, spaceHomeAll, recentChatsAll, pinnedChats]) {
    void cache.refetchQueries({ queryKey, fetchStatus: 'fetching' });
  }
}
