import { useQuery } from '@tanstack/react-query';

import { getNotificationUnreadCount } from '@/api/notification/get-notification-unread-count';
import { queryKeys } from '@/shell/queries/query-keys';

export const useUnreadCount = (enabled = true) =>
  useQuery({
    queryKey: queryKeys.notificationUnread,
    queryFn: async () => (await getNotificationUnreadCount()).data.unreadCount,
    enabled,
    staleTime: 30_000,
    refetchInterval: 60_000,
  });
