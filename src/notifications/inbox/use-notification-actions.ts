import type { QueryClient } from '@tanstack/react-query';

import { notificationReadAll } from '@/api/notification/notification-read-all';
import { updateNotificationStatus } from '@/api/notification/update-notification-status';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';
import { useChange } from '@/shell/queries/use-change';

const refresh = async (cache: QueryClient) => readAgain(cache, queryKeys.notificationsAll);

export const useMarkNotificationRead = () =>
  useChange({
    call: async (notificationId: string) =>
      updateNotificationStatus({ notificationId, updateNotifyStatusRo: { isRead: true } }),
    refresh,
  });

export const useReadAllNotifications = () => useChange({ call: notificationReadAll, refresh });
