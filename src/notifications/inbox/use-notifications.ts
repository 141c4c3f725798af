import { useInfiniteQuery } from '@tanstack/react-query';

import { getNotificationList } from '@/api/notification/get-notification-list';
import type { NotificationStatesEnum } from '@/core/realtime/notification';
import { queryKeys } from '@/shell/queries/query-keys';

/** The notifications that are read, or those that are not, the newest first. */
export const useNotifications = (state: NotificationStatesEnum) =>
  useInfiniteQuery({
    queryKey: queryKeys.notifications(state),
    queryFn: async ({ pageParam: cursor }) => (await getNotificationList({ notifyStates: state, cursor })).data,
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor ?? undefined,
    staleTime: 15_000,
  });
