import { useEffect, useEffectEvent } from 'react';

import type { HomeChat } from '@/data/chats/home-chat';
import { useRecentChats } from '@/data/chats/use-recent-chats';

import { recommendationSections } from './recommendation-sections';
import type { HomeFilter } from '../model/home-filter';

const RECOMMENDATION_ROW_LIMIT = 120;
const SCREENFUL = 16;

export type Recommendations = ReturnType<typeof useSearchRecommendations>;

/** The recent chats of a space, as a search offers them before anything is typed. */
export function useSearchRecommendations(
  spaceId: string | undefined,
  filter: HomeFilter,
  active: boolean,
  isUnread: (chat: HomeChat) => boolean,
) {
  const recent = useRecentChats(spaceId, active);
  const { rows, error } = recent;
  const sections = recommendationSections(rows, isUnread, filter);
  const hasMore = recent.hasMore && rows.length < RECOMMENDATION_ROW_LIMIT;
  const loadMore = () => {
    if (active && hasMore && !error) recent.loadMore();
  };

  // When most of the latest chats are of another kind, the list is too short to be scrolled to its end, which would
  // load more.
  const isShort = sections.flatMap(({ data }) => data).length < SCREENFUL;
  const seek = useEffectEvent(loadMore);
  useEffect(() => {
    if (isShort && !recent.isFetching) seek();
  }, [isShort, recent.isFetching, rows.length, filter, active]);

  return { ...recent, hasMore, loadMore, sections };
}
