import { z } from 'zod';

import { computedOutboxPauseScopeSchema, computedOutboxStorageSchema } from './pause';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_COMPUTED_OUTBOX_PAUSES = '/admin/observability/computed-outbox/pauses';

export const computedOutboxUnavailablePauseTargetSchema = z.object({
  targetId: z.string(),
  storage: computedOutboxStorageSchema,
  error: z.string(),
});

export const computedOutboxPauseListVoSchema = z.object({
  sampledAt: z.string(),
  total: z.number().int().min(0),
  unavailableTargetCount: z.number().int().min(0),
  unavailableTargets: z.array(computedOutboxUnavailablePauseTargetSchema),
  scopes: z.array(computedOutboxPauseScopeSchema),
});
export type IComputedOutboxPauseListVo = z.infer<typeof computedOutboxPauseListVoSchema>;

export const getComputedOutboxPausesRoute = registerRoute({
  method: 'get',
  path: GET_COMPUTED_OUTBOX_PAUSES,
  description: 'List active computed-update pauses across default and BYODB storage targets',
  responses: { 200: jsonResponse('Successful response', computedOutboxPauseListVoSchema) },
  tags: ['admin', 'observability'],
});

export const getComputedOutboxPauses = async () =>
  apiClient.get<IComputedOutboxPauseListVo>(GET_COMPUTED_OUTBOX_PAUSES);
