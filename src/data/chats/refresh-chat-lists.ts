import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';

/** Reads again what lists the chats of a base, and `others`. Completes when the lists on screen are up to date. */
export async function refreshChatLists(cache: QueryClient, baseId?: string, ...others: QueryKey[]): Promise<void> {
  const keys = [queryKeys.pinnedChats, queryKeys.spaceHomeAll, ...others];
  if (baseId) keys.push(queryKeys.chatHistory(baseId));
  await Promise.all(keys.map((queryKey) => cache.invalidateQueries({ queryKey })));
}
