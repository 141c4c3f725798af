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

const mutationKey = ['move chat'];

/** Moves a chat within its base. The lists show it at once, and take it back when the server refuses. */
export function useReorderChat() {
  const cache = useQueryClient();
  return useMutation({
    mutationKey,
    // Each move names a neighbour, which has to stand where the user saw it.
    scope: { id: 'moves of chats' },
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
    // Before the last one is made, the server's order would take the others back. They may be of several bases.
    onSettled: () =>
      cache.isMutating({ mutationKey }) > 1
        ? undefined
        : readAgain(cache, queryKeys.chatHistoryAll, queryKeys.spaceHomeAll),
  });
}
