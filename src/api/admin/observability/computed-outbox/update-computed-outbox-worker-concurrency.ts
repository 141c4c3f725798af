import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const UPDATE_COMPUTED_OUTBOX_WORKER_CONCURRENCY =
  '/admin/observability/computed-outbox/queue/worker-concurrency';

/** How many jobs a worker takes at once. Null is for the default. */
export const updateComputedOutboxWorkerConcurrencyRoSchema = z.object({
  concurrency: z.number().int().min(1).max(64).nullable(),
});
export type IUpdateComputedOutboxWorkerConcurrencyRo = z.input<typeof updateComputedOutboxWorkerConcurrencyRoSchema>;

export const computedOutboxWorkerConcurrencyVoSchema = z.object({
  processDefault: z.number(),
  override: z.number().nullable(),
  effective: z.number(),
  min: z.number(),
  max: z.number(),
});
export type IComputedOutboxWorkerConcurrencyVo = z.infer<typeof computedOutboxWorkerConcurrencyVoSchema>;

export const updateComputedOutboxWorkerConcurrencyRoute = registerRoute({
  method: 'post',
  path: UPDATE_COMPUTED_OUTBOX_WORKER_CONCURRENCY,
  description:
    'Set or clear the cluster-wide BullMQ worker concurrency override for computed wake-ups. Consumers hot-apply it within seconds without a restart.',
  request: { body: jsonBody(updateComputedOutboxWorkerConcurrencyRoSchema) },
  responses: { 200: jsonResponse('The resulting concurrency settings', computedOutboxWorkerConcurrencyVoSchema) },
  tags: ['admin', 'observability'],
});

export const updateComputedOutboxWorkerConcurrency = async (body: IUpdateComputedOutboxWorkerConcurrencyRo) =>
  apiClient.post<IComputedOutboxWorkerConcurrencyVo>(UPDATE_COMPUTED_OUTBOX_WORKER_CONCURRENCY, body);
