import { z } from 'zod';

import { computedOutboxAnomalyGroupSchema, computedOutboxAnomalyKindSchema } from './anomaly';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_COMPUTED_OUTBOX_ANOMALIES = '/admin/observability/computed-outbox/anomalies';

export const getComputedOutboxAnomaliesRoSchema = z.object({
  limit: z.coerce.number<number>().int().min(1).max(100).default(30),
  q: z.string().trim().max(500).optional(),
  kind: computedOutboxAnomalyKindSchema.optional(),
});
export type IGetComputedOutboxAnomaliesRo = z.input<typeof getComputedOutboxAnomaliesRoSchema>;

export const computedOutboxAnomalyListVoSchema = z.object({
  sampledAt: z.string(),
  total: z.number(),
  groupTotal: z.number(),
  matchedGroupTotal: z.number(),
  groups: z.array(computedOutboxAnomalyGroupSchema),
  unavailableTargetCount: z.number(),
});
export type IComputedOutboxAnomalyListVo = z.infer<typeof computedOutboxAnomalyListVoSchema>;

export const getComputedOutboxAnomaliesRoute = registerRoute({
  method: 'get',
  path: GET_COMPUTED_OUTBOX_ANOMALIES,
  description: 'List dead-letter and stale computed outbox tasks grouped by shared root-cause signature',
  request: { query: getComputedOutboxAnomaliesRoSchema },
  responses: { 200: jsonResponse('Successful response', computedOutboxAnomalyListVoSchema) },
  tags: ['admin', 'observability'],
});

export const getComputedOutboxAnomalies = async (query?: IGetComputedOutboxAnomaliesRo) =>
  apiClient.get<IComputedOutboxAnomalyListVo>(GET_COMPUTED_OUTBOX_ANOMALIES, { params: query });
