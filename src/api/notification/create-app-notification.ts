import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';

export const CREATE_APP_NOTIFICATION = '/notifications';
export const APP_NOTIFICATION_TEXT_MAX_LENGTH = 500;
export const APP_NOTIFICATION_URL_MAX_LENGTH = 2048;

export const createAppNotificationRoSchema = z.object({
  externalId: z
    .string()
    .regex(/^[\w.:-]{1,128}$/)
    .meta({
      description:
        "The app's own id for the notification, 1-128 of A-Z a-z 0-9 _ . : -. Sending the same id to the same user again changes nothing.",
    }),
  text: z.string().trim().min(1).max(APP_NOTIFICATION_TEXT_MAX_LENGTH).meta({
    description:
      'Plain text in the language the app knows the user by; Orvane does not translate it. Markup shows as typed.',
  }),
  url: z.url().max(APP_NOTIFICATION_URL_MAX_LENGTH).optional().meta({
    description:
      "Where the notification leads: https, on the host of the app's homepage or of one of its redirect URIs.",
  }),
});
export type ICreateAppNotificationRo = z.infer<typeof createAppNotificationRoSchema>;

export const createAppNotificationVoSchema = z.object({
  status: z.enum(['created', 'duplicate', 'muted']).meta({
    description:
      'created: the user got it. duplicate: this externalId already reached the user. muted: the user turned off notifications from this app, so it was dropped.',
  }),
});
export type ICreateAppNotificationVo = z.infer<typeof createAppNotificationVoSchema>;

export const CreateAppNotificationRoute = registerRoute({
  method: 'post',
  path: CREATE_APP_NOTIFICATION,
  description:
    "Send a notification to the user an OAuth app's access token belongs to. OAuth app tokens only, with the user|notifications_send scope. Limited to 30 a minute per app and user and 600 a minute per app; a 429 carries Retry-After.",
  request: { body: jsonBody(createAppNotificationRoSchema) },
  responses: { 201: jsonResponse('Accepted', createAppNotificationVoSchema) },
  tags: ['notification'],
});

export const createAppNotification = async (body: ICreateAppNotificationRo) =>
  apiClient.post<ICreateAppNotificationVo>(CREATE_APP_NOTIFICATION, body);
