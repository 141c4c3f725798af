import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const NOTIFICATION_UNREAD_COUNT = '/notifications/unread-count';

export const notificationUnreadCountVoSchema = z.object({ unreadCount: z.int().min(0) });
export type INotificationUnreadCountVo = z.infer<typeof notificationUnreadCountVoSchema>;

export const NotificationUnreadCountRoute = registerRoute({
  method: 'get',
  path: NOTIFICATION_UNREAD_COUNT,
  description: 'User notification unread count',
  responses: {
    200: jsonResponse('Successful response, return user notification unread count.', notificationUnreadCountVoSchema),
  },
  tags: ['notification'],
});

export const getNotificationUnreadCount = async () =>
  apiClient.get<INotificationUnreadCountVo>(NOTIFICATION_UNREAD_COUNT);
