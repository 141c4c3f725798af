import type { QueryClient } from '@tanstack/react-query';

import { deleteArchivedChat } from '@/api/chat/delete-archived-chat';
import { restoreArchivedChat } from '@/api/chat/restore-archived-chat';
import { queryKeys } from '@/shell/queries/query-keys';
import { useChange } from '@/shell/queries/use-change';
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
  const leaving = {
    mutationKey: MUTATION_KEY,
    of: ({ chatId }: ArchivedChatRef) => `chat ${chatId}`,
    refresh: async (cache: QueryClient, { baseId }: ArchivedChatRef) =>
      refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.archivedChats),
  };
  return {
    restore: useChange({
      ...leaving,
      call: async ({ chatId }: ArchivedChatRef) => {
        await restoreArchivedChat(chatId);
        markChatBack(chatId);
        showChatNotice('restored');
      },
    }),
    /** Deletes the chat for good. */
    remove: useChange({
      ...leaving,
      call: async ({ chatId }: ArchivedChatRef) => {
        await deleteArchivedChat(chatId);
        showChatNotice('deleted');
      },
    }),
  };
}
