import { z } from 'zod';

import { computedOutboxAnomalyKindSchema } from './anomaly';
import { outboxIdSchema } from './outbox-id';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

export const RECOVER_COMPUTED_OUTBOX_ANOMALY = '/admin/observability/computed-outbox/anomalies/{taskId}/recover';

export const recoverComputedOutboxAnomalyRoSchema = z.object({
  targetId: outboxIdSchema,
  kind: computedOutboxAnomalyKindSchema,
});
export type IRecoverComputedOutboxAnomalyRo = z.input<typeof recoverComputedOutboxAnomalyRoSchema>;

export const recoverComputedOutboxAnomalyVoSchema = z.object({
  taskId: z.string(),
  kind: computedOutboxAnomalyKindSchema,
  recovered: z.literal(true),
  delivery: z.enum(['accepted', 'deferred']),
});
export type IRecoverComputedOutboxAnomalyVo = z.infer<typeof recoverComputedOutboxAnomalyVoSchema>;

export const recoverComputedOutboxAnomalyRoute = registerRoute({
  method: 'post',
  path: RECOVER_COMPUTED_OUTBOX_ANOMALY,
  description: 'Restore a dead-letter task or re-arm a stale task for BullMQ delivery',
  request: { params: z.object({ taskId: outboxIdSchema }), body: jsonBody(recoverComputedOutboxAnomalyRoSchema) },
  responses: { 200: jsonResponse('Recovery accepted', recoverComputedOutboxAnomalyVoSchema) },
  tags: ['admin', 'observability'],
});

export const recoverComputedOutboxAnomaly = async (taskId: string, body: IRecoverComputedOutboxAnomalyRo) =>
  apiClient.post<IRecoverComputedOutboxAnomalyVo>(urlBuilder(RECOVER_COMPUTED_OUTBOX_ANOMALY, { taskId }), body);
