import { useEffect, useEffectEvent } from 'react';

import type { useHomeTab } from '@/data/lists/use-home-tab';

import type { HomeFilter } from './home-filter';

const SEARCH_PAGE_LIMIT = 10;

/** Lets a search find more than the lists show: loads more bases, and all chats of each base. */
export function useSearchReach(isSearching: boolean, filter: HomeFilter, tab: ReturnType<typeof useHomeTab>) {
  const { hasMore, loadedPages, loadMoreFailed } = tab;
  const mayLoad = isSearching && hasMore && !loadMoreFailed && loadedPages < SEARCH_PAGE_LIMIT;

  useEffect(() => {
    if (mayLoad) tab.fetchNext();
  });

  const begin = useEffectEvent(() => tab.beginSearch());
  useEffect(() => (isSearching ? begin() : undefined), [isSearching, filter]);
}
