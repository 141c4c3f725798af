import { useMutation, useQueryClient } from '@tanstack/react-query';

import { updateChatOrder } from '@/api/chat/update-chat-order';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

import { changeAhead } from './change-ahead';
import { placeChat, sortChats } from './chat-order';
import type { HistoryList } from './home-chat';
import { type CachedHome, placeHomeChat } from '../lists/home-pages';
import type { OrderAnchor } from '../lists/order-anchor';

interface ChatMove extends OrderAnchor {
  baseId: string;
  chatId: string;
}

const familiesOf = (baseId: string) => [queryKeys.chatHistory(baseId), queryKeys.spaceHomeAll];

/** Moves a chat within its base. The lists show it at once, and take it back when the server refuses. */
export function useReorderChat() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: ({ baseId, chatId, anchorId, position }: ChatMove) =>
      updateChatOrder(baseId, chatId, { anchorId, position }),
    onMutate: ({ baseId, chatId, anchorId, position }) =>
      changeAhead(cache, familiesOf(baseId), () => {
        cache.setQueryData<HistoryList>(
          queryKeys.chatHistory(baseId),
          (list) => list && { ...list, chats: placeChat(sortChats(list.chats), chatId, anchorId, position) },
        );
        cache.setQueriesData<CachedHome>(
          { queryKey: queryKeys.spaceHomeAll },
          (home) => home && placeHomeChat(home, baseId, chatId, anchorId, position),
        );
      }),
    onError: (_error, _move, undo) => undo?.(),
    onSettled: (_data, _error, { baseId }) => readAgain(cache, ...familiesOf(baseId)),
  });
}
