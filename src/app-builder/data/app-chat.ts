import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';

import { openNewChat } from '@/api/app/open-new-chat';
import { refreshChatLists } from '@/data/chats/refresh-chat-lists';
import { queryKeys } from '@/shell/queries/query-keys';

/** Completes when the app's record names the new chat. */
async function openAppChat(cache: QueryClient, baseId: string, appId: string) {
  await openNewChat(baseId, appId);
  await cache.invalidateQueries({ queryKey: queryKeys.app(baseId, appId) });
}

/** Gives the app a fresh chat in place of its present one. */
export async function clearAppChat(cache: QueryClient, baseId: string, appId: string) {
  await openAppChat(cache, baseId, appId);
  void refreshChatLists(cache, baseId);
}

/** Opens a chat for an app that has none. One that fails is tried again when something about the app changes. */
export function useEnsureAppChat(baseId: string, appId: string, chatId: string | undefined, enabled: boolean) {
  const cache = useQueryClient();
  const isOpening = useRef(false);
  useEffect(() => {
    if (!enabled || chatId || isOpening.current) return;
    isOpening.current = true;
    void openAppChat(cache, baseId, appId)
      .catch(() => {})
      .finally(() => (isOpening.current = false));
  }, [cache, baseId, appId, chatId, enabled]);
}
