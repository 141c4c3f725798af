import { useMutation, useQueryClient } from '@tanstack/react-query';

import { chatRename } from '@/api/chat/rename-chat';

import { refreshChatLists } from './refresh-chat-lists';

export function useRenameChat(baseId: string) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: ({ chatId, name }: { chatId: string; name: string }) => chatRename(baseId, chatId, name),
    onSuccess: () => refreshChatLists(cache, baseId),
  });
}
