import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/query-keys';

import { invalidateHome } from './cached-chats';

/** Reads again what lists the chats of a base, and completes when the lists on screen are up to date. */
export async function refreshChatLists(cache: QueryClient, baseId: string): Promise<void> {
  await Promise.all([
    cache.invalidateQueries({ queryKey: queryKeys.chatHistory(baseId) }),
    cache.invalidateQueries({ queryKey: queryKeys.pinnedChats }),
    invalidateHome(cache),
  ]);
}
