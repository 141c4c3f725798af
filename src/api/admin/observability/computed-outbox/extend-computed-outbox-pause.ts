import { z } from 'zod';

import { computedOutboxPauseScopeSchema, type IComputedOutboxPauseScope } from './pause';
import { pauseIdSchema, pauseMinutesSchema } from './pause-request';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const EXTEND_COMPUTED_OUTBOX_PAUSE = '/admin/observability/computed-outbox/pauses/extend';

export const extendComputedOutboxPauseRoSchema = z.object({
  targetId: pauseIdSchema,
  leaseId: pauseIdSchema.meta({ description: 'The id of the pause' }),
  durationMinutes: pauseMinutesSchema,
});
export type IExtendComputedOutboxPauseRo = z.input<typeof extendComputedOutboxPauseRoSchema>;

export const extendComputedOutboxPauseRoute = registerRoute({
  method: 'post',
  path: EXTEND_COMPUTED_OUTBOX_PAUSE,
  description: 'Extend one active computed-update pause lease in its exact storage target without shortening it',
  request: { body: jsonBody(extendComputedOutboxPauseRoSchema) },
  responses: { 200: jsonResponse('Extended pause lease', computedOutboxPauseScopeSchema) },
  tags: ['admin', 'observability'],
});

export const extendComputedOutboxPause = async (body: IExtendComputedOutboxPauseRo) =>
  apiClient.post<IComputedOutboxPauseScope>(EXTEND_COMPUTED_OUTBOX_PAUSE, body);
