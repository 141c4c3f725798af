import { deleteBase } from '@/api/base/delete-base';
import { getBaseById } from '@/api/base/get-base';
import { isGone } from '@/shell/error-message';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { useChange } from '@/shell/queries/use-change';

import { refreshChatLists } from '../chats/refresh-chat-lists';

/** The answer may be lost, and a second attempt finds nothing to delete. */
const removeBase = async (baseId: string) =>
  deleteBase(baseId).catch(async (error) => {
    if (!(await getBaseById(baseId).then(() => false, isGone))) throw error;
  });

/** Moves a base to the server's trash. */
export const useDeleteBase = () =>
  useChange({
    call: async (baseId: string) => {
      await removeBase(baseId);
      const { lastBaseId, setLastBaseId } = usePrefs.getState();
      if (lastBaseId === baseId) setLastBaseId(undefined);
    },
    refresh: (cache) =>
      void refreshChatLists(cache, undefined, queryKeys.bases, queryKeys.recentBases, queryKeys.recentChatsAll),
  });
