import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';

import { getSpaceHome } from '@/api/space-home/get-space-home';
import { answerIn, having, ifAny, listOf, row } from '@/shell/answer-form';
import { isGone } from '@/shell/error-message';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';
import { readNextPage } from '@/shell/queries/read-next-page';

import { homeRefreshKeys } from './home-keys';
import { type CachedHome, HOME_PAGE_SIZE, HOME_PREVIEW_COUNT, homeProjects, nextHomeOffset } from './home-pages';
import { refetchWhileLive } from './live-polling';
import { shareRows } from './share-rows';
import { useHomeGroups } from './use-home-groups';
import type { HomeTab } from '../chats/base-list';
import { useSpaces } from '../use-spaces';

const projects = listOf(having({ base: row, chats: ifAny(listOf(row)), apps: ifAny(listOf(row)) }));

const firstPage = ({ pages, pageParams }: CachedHome): CachedHome => ({
  pages: pages.slice(0, 1),
  pageParams: pageParams.slice(0, 1),
});

/** One tab of the home: the bases of a space in the user's order, page after page, with what each has in the tab. */
export function useHomeTab(spaceId: string | undefined, tab: HomeTab, pinnedIds: ReadonlySet<string>) {
  const cache = useQueryClient();
  const queryKey = queryKeys.spaceHome(spaceId ?? '', tab);
  /** The user may no longer be in this space. The list of spaces tells, and another one takes its place. */
  const leave = (error: unknown) => {
    if (isGone(error)) void readAgain(cache, queryKeys.spaces);
    throw error;
  };
  const home = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam: offset }) =>
      answerIn(
        having({ projects }),
        await getSpaceHome(spaceId!, { tab, limit: HOME_PAGE_SIZE, offset, preview: HOME_PREVIEW_COUNT }).catch(leave),
      ),
    initialPageParam: 0,
    getNextPageParam: nextHomeOffset,
    enabled: Boolean(spaceId),
    staleTime: 20_000,
    structuralSharing: shareRows,
    refetchInterval: ({ state: { data } }) =>
      refetchWhileLive(
        data?.pages.flatMap(({ projects }) => projects.flatMap(({ chats = [] }) => chats)),
        data?.pages.length,
      ),
  });
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError } = home;
  // Until the user's spaces are known, there is no home to read.
  const { isPending: awaitsSpaces, error: spacesError } = useSpaces();
  const { isPending, error } = spaceId ? home : { isPending: awaitsSpaces, error: spacesError };
  const { groups, collapse, ...reach } = useHomeGroups(homeProjects(home.data?.pages ?? []), tab, pinnedIds);

  return {
    groups,
    isLoading: isPending,
    /** Why there is nothing to show, or no more. Old data is better than an error. */
    error: home.data && !isFetchNextPageError ? null : error,
    hasMore: hasNextPage,
    loadedPages: home.data?.pages.length ?? 0,
    loadMoreFailed: isFetchNextPageError,
    fetchNext: () => {
      if (hasNextPage && !isFetchingNextPage) void readNextPage(home);
    },
    ...reach,
    refresh: async () => {
      collapse();
      cache.setQueryData<CachedHome>(queryKey, (cached) => cached && firstPage(cached));
      await readAgain(cache, ...(spaceId ? homeRefreshKeys(tab, spaceId) : [queryKeys.spaces]));
    },
  };
}
