import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';

import { getSpaceHome } from '@/api/space-home/get-space-home';
import { queryKeys } from '@/shell/query-keys';

import type { HomeTab } from './base-list';
import { homeRefreshKeys } from './home-keys';
import { type CachedHome, HOME_PAGE_SIZE, HOME_PREVIEW_COUNT, homeProjects, nextHomeOffset } from './home-pages';
import { refetchWhileLive } from './live-polling';
import { shareRows } from './share-rows';
import { useHomeGroups } from './use-home-groups';

const firstPage = ({ pages, pageParams }: CachedHome): CachedHome => ({
  pages: pages.slice(0, 1),
  pageParams: pageParams.slice(0, 1),
});

/** One tab of the home: the bases of a space in the user's order, page after page, with what each has in the tab. */
export function useHomeTab(spaceId: string | undefined, tab: HomeTab, pinnedIds: ReadonlySet<string>) {
  const cache = useQueryClient();
  const queryKey = queryKeys.spaceHome(spaceId ?? '', tab);
  const home = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam: offset }) =>
      (await getSpaceHome(spaceId!, { tab, limit: HOME_PAGE_SIZE, offset, preview: HOME_PREVIEW_COUNT })).data,
    initialPageParam: 0,
    getNextPageParam: nextHomeOffset,
    enabled: Boolean(spaceId),
    staleTime: 20_000,
    structuralSharing: shareRows,
    refetchInterval: ({ state }) =>
      refetchWhileLive(homeProjects(state.data?.pages ?? []).flatMap(({ chats = [] }) => chats)),
  });
  const { hasNextPage, isFetchingNextPage, fetchNextPage } = home;
  const { groups, expand, expandAll, collapse } = useHomeGroups(homeProjects(home.data?.pages ?? []), tab, pinnedIds);

  return {
    groups,
    isLoading: Boolean(spaceId) && home.isPending,
    /** Why there is nothing to show. Old data is better than an error. */
    error: home.data ? null : home.error,
    hasMore: hasNextPage,
    loadedPages: home.data?.pages.length ?? 0,
    loadMoreFailed: home.isFetchNextPageError,
    fetchNext: () => {
      if (hasNextPage && !isFetchingNextPage) void fetchNextPage();
    },
    expand,
    expandAll,
    refresh: async () => {
      collapse();
      cache.setQueryData<CachedHome>(queryKey, (cached) => cached && firstPage(cached));
      await Promise.all(homeRefreshKeys(tab, spaceId ?? '').map((key) => cache.invalidateQueries({ queryKey: key })));
    },
  };
}
