import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteArchivedChat } from '@/api/chat/delete-archived-chat';
import { restoreArchivedChat } from '@/api/chat/restore-archived-chat';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifUnanswered } from '@/shell/queries/read-again';

import { showChatNotice } from './chat-notice';
import { markChatBack } from './gone-chats';
import { refreshChatLists } from './refresh-chat-lists';

interface ArchivedChatRef {
  chatId: string;
  baseId?: string;
}

/** Each change is complete when the lists on screen show it. */
export function useArchivedChatActions() {
  const cache = useQueryClient();
  const refresh = (baseId?: string) =>
    refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.archivedChats);
  const onError = ifUnanswered(({ baseId }: ArchivedChatRef) => refresh(baseId));
  const finish = (notice: 'restored' | 'deleted', baseId?: string) => {
    showChatNotice(notice);
    return refresh(baseId);
  };
  return {
    restore: useMutation({
      mutationFn: ({ chatId }: ArchivedChatRef) => inTurn(`chat ${chatId}`, () => restoreArchivedChat(chatId)),
      onSuccess: (_, { baseId, chatId }) => {
        markChatBack(chatId);
        return finish('restored', baseId);
      },
      onError,
    }),
    /** Deletes the chat for good. */
    remove: useMutation({
      mutationFn: ({ chatId }: ArchivedChatRef) => inTurn(`chat ${chatId}`, () => deleteArchivedChat(chatId)),
      onSuccess: (_, { baseId }) => finish('deleted', baseId),
      onError,
    }),
  };
}
