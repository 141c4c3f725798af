import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteBase } from '@/api/base/delete-base';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';

import { refreshChatLists } from '../chats/refresh-chat-lists';

/** Moves a base to the server's trash. */
export function useDeleteBase() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: deleteBase,
    onSuccess: (_, baseId) => {
      const { lastBaseId, setLastBaseId } = usePrefs.getState();
      if (lastBaseId === baseId) setLastBaseId(undefined);
      void refreshChatLists(cache, undefined, queryKeys.bases, queryKeys.recentBases, queryKeys.recentChatsAll);
    },
  });
}
