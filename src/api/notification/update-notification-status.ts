import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_NOTIFICATION_STATUS = '/notifications/{notificationId}/status';

export const updateNotifyStatusRoSchema = z.object({ isRead: z.boolean() });
export type IUpdateNotifyStatusRo = z.infer<typeof updateNotifyStatusRoSchema>;

export const UpdateNotificationStatusRoute = registerRoute({
  method: 'patch',
  path: UPDATE_NOTIFICATION_STATUS,
  description: 'Patch notification status',
  request: { params: z.object({ notificationId: z.string() }), body: jsonBody(updateNotifyStatusRoSchema) },
  responses: { 200: { description: 'Returns successfully patch notification status' } },
  tags: ['notification'],
});

interface IUpdateNotificationStatus {
  notificationId: string;
  updateNotifyStatusRo: IUpdateNotifyStatusRo;
}

export const updateNotificationStatus = async ({ notificationId, updateNotifyStatusRo }: IUpdateNotificationStatus) =>
  apiClient.patch<void>(urlBuilder(UPDATE_NOTIFICATION_STATUS, { notificationId }), updateNotifyStatusRo);
