import { useInfiniteQuery } from '@tanstack/react-query';

import { ARCHIVED_CHATS_PAGE_SIZE, getArchivedChats } from '@/api/chat/get-archived-chats';
import { queryKeys } from '@/shell/queries/query-keys';

import { nextOffset } from '../lists/paging';

export const useArchivedChats = (enabled = true) =>
  useInfiniteQuery({
    queryKey: queryKeys.archivedChats,
    queryFn: async ({ pageParam: offset }) =>
      (await getArchivedChats({ limit: ARCHIVED_CHATS_PAGE_SIZE, offset })).data,
    initialPageParam: 0,
    getNextPageParam: (last, pages) =>
      nextOffset(
        pages.map(({ archived }) => archived),
        last.total,
      ),
    enabled,
    staleTime: 0,
  });
