import { apiClient } from '../api-client';
import { registerRoute } from '../route';

export const NOTIFICATION_READ_ALL = '/notifications/read-all';

export const NotificationReadALlRoute = registerRoute({
  method: 'patch',
  path: NOTIFICATION_READ_ALL,
  description: 'mark all notifications as read',
  responses: { 200: { description: 'Returns successfully' } },
  tags: ['notification'],
});

export const notificationReadAll = async () => apiClient.patch<void>(NOTIFICATION_READ_ALL);
