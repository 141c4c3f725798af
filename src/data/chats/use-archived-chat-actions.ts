import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteArchivedChat } from '@/api/chat/delete-archived-chat';
import { restoreArchivedChat } from '@/api/chat/restore-archived-chat';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifInDoubt } from '@/shell/queries/read-again';
import { useUnderWay } from '@/shell/queries/use-under-way';

import { showChatNotice } from './chat-notice';
import { markChatBack } from './gone-chats';
import { refreshChatLists } from './refresh-chat-lists';

interface ArchivedChatRef {
  chatId: string;
  baseId?: string;
}

const MUTATION_KEY = ['archived-chats'];

/** The ids of the chats that are about to leave the archive. */
export const useLeavingArchive = () => useUnderWay<ArchivedChatRef>(MUTATION_KEY).map(({ chatId }) => chatId);

/** Each change is complete when the lists on screen show it. */
export function useArchivedChatActions() {
  const cache = useQueryClient();
  const refresh = (baseId?: string) =>
    refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.archivedChats);
  const onError = ifInDoubt(({ baseId }: ArchivedChatRef) => refresh(baseId));
  const finish = (notice: 'restored' | 'deleted', baseId?: string) => {
    showChatNotice(notice);
    return refresh(baseId);
  };
  return {
    restore: useMutation({
      mutationKey: MUTATION_KEY,
      mutationFn: ({ chatId }: ArchivedChatRef) => inTurn(`chat ${chatId}`, () => restoreArchivedChat(chatId)),
      onSuccess: (_, { baseId, chatId }) => {
        markChatBack(chatId);
        return finish('restored', baseId);
      },
      onError,
    }),
    /** Deletes the chat for good. */
    remove: useMutation({
      mutationKey: MUTATION_KEY,
      mutationFn: ({ chatId }: ArchivedChatRef) => inTurn(`chat ${chatId}`, () => deleteArchivedChat(chatId)),
      onSuccess: (_, { baseId }) => finish('deleted', baseId),
      onError,
    }),
  };
}
