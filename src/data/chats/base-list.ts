import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { getAppList } from '@/api/app/get-app-list';
import type { SPACE_HOME_TABS } from '@/api/space-home/get-space-home';
import { isGone } from '@/shell/error-message';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';
import { useSessionStore } from '@/shell/session/session-store';

import { fetchBaseRoutineRuns, fetchChats, readOn } from './base-history';
import { compareActivity } from './chat-order';
import { appsToHomeChats, type HistoryList, type HomeChat } from './home-chat';
import { shareRows } from '../lists/share-rows';

export type HomeTab = (typeof SPACE_HOME_TABS)[number];

export const HOME_MORE_PAGE_SIZE = 20;
export const ROUTINE_RUN_PAGE = 30;
const APP_PAGE = 100;
/** By how many rows the list of a base grows at once. */
export const LIST_STEP: Record<HomeTab, number> = {
  all: HOME_MORE_PAGE_SIZE,
  apps: APP_PAGE,
  routines: ROUTINE_RUN_PAGE,
};

/** How long the lists of a search stay in the cache, for the next search. */
const SEARCH_KEPT_MS = 60_000;

/** The family of the lists that the bases have in a tab. */
export function ownListFamily(tab: HomeTab) {
  if (tab === 'apps') return queryKeys.appListAll;
  return tab === 'routines' ? queryKeys.routineRunsAll : queryKeys.chatHistoryAll;
}

/** The apps of a base, a hundred at a time. For the first hundred a single request is enough, even if fewer come. */
async function fetchApps(baseId: string, limit: number): Promise<HistoryList> {
  const { chats, total } = await readOn(
    async ({ offset: skip }) => {
      const { data } = await getAppList(baseId, { skip, take: APP_PAGE, order: 'desc' });
      return { chats: appsToHomeChats(baseId, data.list, new Set()), total: data.total ?? data.list.length };
    },
    ({ length }) => (limit > APP_PAGE ? limit - length : 0),
  );
  return { chats: chats.sort(compareActivity), total };
}

/** What one base has in a tab: as many rows as are wanted, if there are so many. */
export async function fetchOwnList(
  tab: HomeTab,
  baseId: string,
  serverUrl: string,
  limit: number,
): Promise<HistoryList> {
  const missing = ({ length }: HomeChat[]) => limit - length;
  if (tab === 'apps') return fetchApps(baseId, limit);
  if (tab === 'all') return fetchChats(baseId, serverUrl, missing);
  return readOn((rows) => fetchBaseRoutineRuns(baseId, rows), missing);
}

/**
 * The list of a base in a tab. The home and the screens that read it share one entry, so each reads at least as many rows
 * as are there: none takes from another what it shows.
 */
export const ownListQuery = (tab: HomeTab, baseId: string, countWanted: () => number) => ({
  queryKey: [...ownListFamily(tab), baseId],
  queryFn: async ({ client, queryKey }: { client: QueryClient; queryKey: QueryKey }) => {
    const held = client.getQueryData<HistoryList>(queryKey)?.chats.length ?? 0;
    const { serverUrl } = useSessionStore.getState();
    return fetchOwnList(tab, baseId, serverUrl, Math.max(held, countWanted())).catch((error) => {
      // The user may have been taken out of the base. The list of bases tells, and the home shows it no more.
      if (isGone(error)) void readAgain(client, queryKeys.bases);
      throw error;
    });
  },
  staleTime: 20_000,
  structuralSharing: shareRows,
});

/**
 * All that a base has in a tab, for a search. That can be thousands of rows, so other screens don't share them, and they are
 * not stored.
 */
export function searchListQuery(tab: HomeTab, baseId: string) {
  const { queryKey, ...query } = ownListQuery(tab, baseId, () => Infinity);
  return { ...query, queryKey: [...queryKey, 'search'], gcTime: SEARCH_KEPT_MS, meta: { stored: false as const } };
}
