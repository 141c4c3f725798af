import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { pushDeviceSchema } from './register-push-device';
import { PUSH_PRESENCE } from './report-push-presence';

export const pushPresenceClearRoSchema = pushDeviceSchema.pick({ deviceId: true });
export type IPushPresenceClearRo = z.infer<typeof pushPresenceClearRoSchema>;

export const clearPushPresenceRoute = registerRoute({
  method: 'delete',
  path: PUSH_PRESENCE,
  title: 'Report that the app left the foreground',
  request: { body: jsonBody(pushPresenceClearRoSchema) },
  responses: { 200: { description: 'Presence cleared' } },
  tags: ['push'],
});

export const clearPushPresence = async (body: IPushPresenceClearRo) =>
  apiClient.delete<void>(PUSH_PRESENCE, { data: body });
