import { useMutation, useQueryClient } from '@tanstack/react-query';

import { ChatType } from '@/api/chat/chat-type';
import { createNewChat } from '@/api/chat/create-chat';

import { refreshChatLists } from './refresh-chat-lists';

export function useCreateChat() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (baseId: string) => {
      const { chatId } = (await createNewChat(baseId, ChatType.SandboxAgent)).data;
      return { baseId, chatId };
    },
    // The new chat opens at once; the lists follow.
    onSuccess: ({ baseId }) => void refreshChatLists(cache, baseId),
  });
}
