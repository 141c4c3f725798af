import { z } from 'zod';

import {
  notificationSchema,
  NotificationSeverityEnum,
  NotificationStatesEnum,
  NotificationTypeEnum,
} from '@/core/realtime/notification';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const NOTIFICATION_LIST = '/notifications';

export const getNotifyListQuerySchema = z.object({
  notifyStates: z.enum(NotificationStatesEnum),
  severity: z.enum(NotificationSeverityEnum).optional(),
  notifyType: z.enum(NotificationTypeEnum).optional(),
  cursor: z.string().nullish(),
});
export type IGetNotifyListQuery = z.infer<typeof getNotifyListQuerySchema>;

export const notificationListVoSchema = z.array(notificationSchema);

export const notificationVoSchema = z.object({
  notifications: notificationListVoSchema,
  nextCursor: z.string().nullish(),
  summary: z.object({
    [NotificationSeverityEnum.Critical]: z.number(),
    [NotificationSeverityEnum.Warning]: z.number(),
    [NotificationSeverityEnum.Info]: z.number(),
  }),
});
export type INotificationVo = z.infer<typeof notificationVoSchema>;

export const NotificationListRoute = registerRoute({
  method: 'get',
  path: NOTIFICATION_LIST,
  description: 'List a user notification',
  request: { query: getNotifyListQuerySchema },
  responses: { 200: jsonResponse('Successful response, return user notification list.', notificationVoSchema) },
  tags: ['notification'],
});

export const getNotificationList = async (query: IGetNotifyListQuery) =>
  apiClient.get<INotificationVo>(NOTIFICATION_LIST, { params: query });
