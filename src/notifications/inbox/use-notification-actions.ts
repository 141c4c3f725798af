import { useMutation, useQueryClient } from '@tanstack/react-query';

import { notificationReadAll } from '@/api/notification/notification-read-all';
import { updateNotificationStatus } from '@/api/notification/update-notification-status';
import { queryKeys } from '@/shell/queries/query-keys';

function useRefresh() {
  const cache = useQueryClient();
  return () => cache.invalidateQueries({ queryKey: queryKeys.notificationsAll });
}

export const useMarkNotificationRead = () =>
  useMutation({
    mutationFn: (notificationId: string) =>
      updateNotificationStatus({ notificationId, updateNotifyStatusRo: { isRead: true } }),
    onSuccess: useRefresh(),
  });

export const useReadAllNotifications = () =>
  useMutation({ mutationFn: () => notificationReadAll(), onSuccess: useRefresh() });
