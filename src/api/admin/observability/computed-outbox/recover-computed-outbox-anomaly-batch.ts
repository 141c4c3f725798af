import { z } from 'zod';

import { type IRecoverComputedOutboxAnomalyBatchRo, recoverComputedOutboxAnomalyBatchRoSchema } from './anomaly';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const RECOVER_COMPUTED_OUTBOX_ANOMALY_BATCH = '/admin/observability/computed-outbox/anomalies/recover-group';

const countSchema = z.number().int().min(0);

export const recoverComputedOutboxAnomalyBatchVoSchema = z.object({
  targetId: z.string(),
  recovered: countSchema,
  inserted: countSchema,
  alreadyPending: countSchema,
  deliveryAccepted: countSchema,
  deliveryDeferred: countSchema,
});
export type IRecoverComputedOutboxAnomalyBatchVo = z.infer<typeof recoverComputedOutboxAnomalyBatchVoSchema>;

export const recoverComputedOutboxAnomalyBatchRoute = registerRoute({
  method: 'post',
  path: RECOVER_COMPUTED_OUTBOX_ANOMALY_BATCH,
  description: 'Restore every current dead-letter task from one exact root-cause group',
  request: { body: jsonBody(recoverComputedOutboxAnomalyBatchRoSchema) },
  responses: { 200: jsonResponse('Whole-group durable recovery summary', recoverComputedOutboxAnomalyBatchVoSchema) },
  tags: ['admin', 'observability'],
});

export const recoverComputedOutboxAnomalyBatch = async (body: IRecoverComputedOutboxAnomalyBatchRo) =>
  apiClient.post<IRecoverComputedOutboxAnomalyBatchVo>(RECOVER_COMPUTED_OUTBOX_ANOMALY_BATCH, body);
