import { useMutation, useQueryClient } from '@tanstack/react-query';

import { ChatType } from '@/api/chat/chat-type';
import { createNewChat } from '@/api/chat/create-chat';
import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';
import { contentOf } from '@/shell/http-client';
import { queryKeys } from '@/shell/queries/query-keys';

import type { HistoryList } from './home-chat';
import { refreshChatLists } from './refresh-chat-lists';

export function useCreateChat() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (baseId: string) => {
      const { chatId } = contentOf(await createNewChat(baseId, ChatType.SandboxAgent));
      return { baseId, chatId };
    },
    // The new chat opens at once; the lists follow.
    onSuccess: ({ baseId, chatId }) => {
      void refreshChatLists(cache, baseId);
      // The client knows that no list has the new chat yet, so it need not look for the chat through all lists of the base.
      cache.setQueryData<HistoryList>(queryKeys.chatHistoryRow(baseId, chatId), { chats: [], total: 0 });
      // A new chat has no messages that the client would have to wait for.
      cache.setQueryData<IChatMessagesPage>(queryKeys.chatMessages(baseId, chatId), { messages: [] });
    },
  });
}
