import { useMutation, useQueryClient } from '@tanstack/react-query';

import { updateChatOrder } from '@/api/chat/update-chat-order';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';

import { changeAhead, movesAhead } from './change-ahead';
import { placeChat, sortChats } from './chat-order';
import type { HistoryList } from './home-chat';
import { type CachedHome, placeHomeChat } from '../lists/home-pages';
import type { OrderAnchor } from '../lists/order-anchor';

interface ChatMove extends OrderAnchor {
  baseId: string;
  chatId: string;
}

/** Moves a chat within its base. The lists show it at once, and take it back when the server refuses. */
export function useReorderChat() {
  const cache = useQueryClient();
  return useMutation({
    // The moves that still wait may be in other bases, so the lists of all bases are changed and read.
    ...movesAhead(cache, 'move chat', [queryKeys.chatHistoryAll, queryKeys.spaceHomeAll]),
    mutationFn: ({ baseId, chatId, anchorId, position }: ChatMove) =>
      inTurn(`chat-order ${baseId}`, () => updateChatOrder(baseId, chatId, { anchorId, position })),
    onMutate: ({ baseId, chatId, anchorId, position }) =>
      changeAhead(cache, [queryKeys.chatHistory(baseId), queryKeys.spaceHomeAll], () => {
        cache.setQueryData<HistoryList>(
          queryKeys.chatHistory(baseId),
          (list) => list && { ...list, chats: placeChat(sortChats(list.chats), chatId, anchorId, position) },
        );
        cache.setQueriesData<CachedHome>(
          { queryKey: queryKeys.spaceHomeAll },
          (home) => home && placeHomeChat(home, baseId, chatId, anchorId, position),
        );
      }),
  });
}
