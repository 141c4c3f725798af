import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';

import { invalidateHome } from '../lists/home-keys';

/** Reads again what lists the chats of a base, and `others`. Completes when the lists on screen are up to date. */
export async function refreshChatLists(cache: QueryClient, baseId?: string, ...others: QueryKey[]): Promise<void> {
  const { chatHistory, routineRuns, appList } = queryKeys;
  const own = baseId ? [chatHistory(baseId), routineRuns(baseId), appList(baseId)] : [];
  await invalidateHome(cache, queryKeys.pinnedChats, ...own, ...others);
}
