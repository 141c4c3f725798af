import { useMutation, useQueryClient } from '@tanstack/react-query';

import { chatDelete } from '@/api/chat/delete-chat';

import { showChatNotice } from './chat-notice';
import { refreshChatLists } from './refresh-chat-lists';

export function useDeleteChat(baseId: string) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: (chatId: string) => chatDelete(baseId, chatId),
    onSuccess: () => {
      showChatNotice('deleted');
      return refreshChatLists(cache, baseId);
    },
  });
}
