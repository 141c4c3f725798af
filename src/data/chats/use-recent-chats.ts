import { useInfiniteQuery } from '@tanstack/react-query';

import {
  getRecentChats,
  type IGetRecentChatsRo,
  type IGetRecentChatsVo,
  RECENT_CHATS_PAGE_SIZE,
} from '@/api/chat/get-recent-chats';
import { answerIn, having, listOf, row } from '@/shell/answer-form';
import { queryKeys } from '@/shell/queries/query-keys';

import { toRecentHomeChat } from './home-chat';
import { refetchWhileLive } from '../lists/live-polling';
import { nextOffset, withoutRepeats } from '../lists/paging';
import { shareRows } from '../lists/share-rows';

/** Reads a page, and takes no more rows of the answer than it asked for: a hundred thousand would hold up the home. */
export async function fetchRecentChats(query: IGetRecentChatsRo): Promise<IGetRecentChatsVo> {
  const { list, total } = answerIn(having({ list: listOf(row) }), await getRecentChats(query));
  return { list: list.slice(0, query.limit), total };
}

const useRecentQuery = (spaceId: string | undefined, enabled: boolean) =>
  useInfiniteQuery({
    queryKey: queryKeys.recentChats(spaceId ?? ''),
    queryFn: ({ pageParam: offset }) =>
      fetchRecentChats({ spaceId: spaceId || undefined, limit: RECENT_CHATS_PAGE_SIZE, offset }),
    initialPageParam: 0,
    getNextPageParam: (last, pages) =>
      nextOffset(
        pages.map(({ list }) => list),
        last.total,
      ),
    enabled: enabled && spaceId !== undefined,
    // Each page of the home has a search that is closed most of the time, and need not hear of every reading.
    subscribed: enabled,
    staleTime: 20_000,
    structuralSharing: shareRows,
    refetchInterval: ({ state: { data } }) =>
      refetchWhileLive(
        data?.pages.flatMap(({ list }) => list),
        data?.pages.length,
        // Work that the user has begun on another device shows here, and a banner tells how it ends.
        true,
      ),
  });

const rowsOf = ({ data }: Pick<ReturnType<typeof useRecentQuery>, 'data'>) =>
  withoutRepeats(data?.pages.flatMap(({ list }) => list.map(toRecentHomeChat)) ?? [], ({ id }) => id);

/** The rows alone, for callers that need not draw again when a reading brings nothing new. */
export const useRecentRows = (spaceId: string | undefined) => rowsOf(useRecentQuery(spaceId, true));

/** The chats of a space, the latest activity first. With an empty text for the space, those of all bases. */
export function useRecentChats(spaceId: string | undefined, enabled: boolean) {
  const recent = useRecentQuery(spaceId, enabled);
  const { isFetching, hasNextPage, isFetchNextPageError } = recent;
  const loadPage = () => void recent.fetchNextPage({ cancelRefetch: false });

  return {
    rows: rowsOf(recent),
    isLoading: recent.isLoading,
    error: recent.error,
    hasMore: hasNextPage,
    loadingMore: recent.isFetchingNextPage,
    isFetching,
    loadMore: () => {
      if (hasNextPage && !isFetching) loadPage();
    },
    retry: () => {
      if (isFetching) return;
      if (isFetchNextPageError) loadPage();
      else void recent.refetch({ cancelRefetch: false });
    },
  };
}
