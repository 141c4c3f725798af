import { z } from 'zod';

import { computedOutboxPauseScopeSchema, type IComputedOutboxPauseScope } from './pause';
import { pauseMinutesSchema } from './pause-request';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const PAUSE_COMPUTED_OUTBOX_SPACE = '/admin/observability/computed-outbox/pauses';

export const pauseComputedOutboxSpaceRoSchema = z.object({
  spaceId: z.string().trim().min(1).max(64),
  reason: z.string().trim().max(500).optional(),
  durationMinutes: pauseMinutesSchema.optional(),
});
export type IPauseComputedOutboxSpaceRo = z.input<typeof pauseComputedOutboxSpaceRoSchema>;

export const pauseComputedOutboxSpaceRoute = registerRoute({
  method: 'post',
  path: PAUSE_COMPUTED_OUTBOX_SPACE,
  description: 'Pause future computed task claims for a space in its currently routed data database',
  request: { body: jsonBody(pauseComputedOutboxSpaceRoSchema) },
  responses: { 200: jsonResponse('Space pause created or replaced', computedOutboxPauseScopeSchema) },
  tags: ['admin', 'observability'],
});

export const pauseComputedOutboxSpace = async (body: IPauseComputedOutboxSpaceRo) =>
  apiClient.post<IComputedOutboxPauseScope>(PAUSE_COMPUTED_OUTBOX_SPACE, body);
