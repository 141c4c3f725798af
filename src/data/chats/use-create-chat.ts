import { useMutation, useQueryClient } from '@tanstack/react-query';

import { ChatType } from '@/api/chat/chat-type';
import { createNewChat } from '@/api/chat/create-chat';
import { queryKeys } from '@/shell/queries/query-keys';

import type { FoundChat } from './base-history';
import { toHomeChat } from './home-chat';
import { refreshChatLists } from './refresh-chat-lists';

export function useCreateChat() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (baseId: string) => {
      const { chatId } = (await createNewChat(baseId, ChatType.SandboxAgent)).data;
      return { baseId, chatId };
    },
    // The new chat opens at once; the lists follow.
    onSuccess: ({ baseId, chatId }) => {
      void refreshChatLists(cache, baseId);
      // Until they have it, nobody need look for it through all chats of the base.
      const chat = toHomeChat({ id: chatId, name: '', createdTime: new Date().toISOString(), createdBy: '' });
      cache.setQueryData<FoundChat>(queryKeys.chatRow(baseId, chatId), { chats: [chat], total: 1, offset: 0 });
    },
  });
}
