import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { pushDeviceSchema } from './register-push-device';

export const PUSH_PRESENCE = '/push/presence';

/** After this time, the server no longer counts on a report. */
export const PUSH_PRESENCE_TTL_SECONDS = 90;

export const pushPresenceRoSchema = pushDeviceSchema
  .pick({ deviceId: true })
  .extend({ chatId: z.string().optional().meta({ description: 'The chat on screen, if any' }) });
export type IPushPresenceRo = z.infer<typeof pushPresenceRoSchema>;

export const pushPresenceRoute = registerRoute({
  method: 'post',
  path: PUSH_PRESENCE,
  title: 'Report which screen the app is on',
  request: { body: jsonBody(pushPresenceRoSchema) },
  responses: { 200: { description: 'Presence recorded' } },
  tags: ['push'],
});

export const reportPushPresence = async (body: IPushPresenceRo) => apiClient.post<void>(PUSH_PRESENCE, body);
