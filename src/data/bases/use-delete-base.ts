import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteBase } from '@/api/base/delete-base';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifUnanswered } from '@/shell/queries/read-again';

import { refreshChatLists } from '../chats/refresh-chat-lists';

/** Moves a base to the server's trash. */
export function useDeleteBase() {
  const cache = useQueryClient();
  const refresh = () =>
    refreshChatLists(cache, undefined, queryKeys.bases, queryKeys.recentBases, queryKeys.recentChatsAll);
  return useMutation({
    mutationFn: deleteBase,
    onError: ifUnanswered(refresh),
    onSuccess: (_, baseId) => {
      const { lastBaseId, setLastBaseId } = usePrefs.getState();
      if (lastBaseId === baseId) setLastBaseId(undefined);
      void refresh();
    },
  });
}
