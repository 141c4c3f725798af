import { useMutation, useQueryClient } from '@tanstack/react-query';

import { notificationReadAll } from '@/api/notification/notification-read-all';
import { updateNotificationStatus } from '@/api/notification/update-notification-status';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifInDoubt, readAgain } from '@/shell/queries/read-again';

function useThenRefresh() {
  const cache = useQueryClient();
  const refresh = () => readAgain(cache, queryKeys.notificationsAll);
  return { onSuccess: refresh, onError: ifInDoubt(refresh) };
}

export const useMarkNotificationRead = () =>
  useMutation({
    mutationFn: (notificationId: string) =>
      updateNotificationStatus({ notificationId, updateNotifyStatusRo: { isRead: true } }),
    ...useThenRefresh(),
  });

export const useReadAllNotifications = () =>
  useMutation({ mutationFn: () => notificationReadAll(), ...useThenRefresh() });
