import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const UPDATE_COMPUTED_OUTBOX_CLAIM_CONCURRENCY = '/admin/observability/computed-outbox/queue/claim-concurrency';

const overrideSchema = z.number().int().min(1).max(16).nullable();

/** How many tasks may run at once. Null is for the default. */
export const updateComputedOutboxClaimConcurrencyRoSchema = z.object({
  perBase: overrideSchema,
  perSeedTable: overrideSchema,
});
export type IUpdateComputedOutboxClaimConcurrencyRo = z.input<typeof updateComputedOutboxClaimConcurrencyRoSchema>;

const limitsSchema = z.object({ perBase: z.number(), perSeedTable: z.number() });

export const computedOutboxClaimConcurrencyVoSchema = z.object({
  processDefault: limitsSchema,
  override: z.object({ perBase: z.number().nullable(), perSeedTable: z.number().nullable() }),
  effective: limitsSchema,
  min: z.number(),
  max: z.number(),
});
export type IComputedOutboxClaimConcurrencyVo = z.infer<typeof computedOutboxClaimConcurrencyVoSchema>;

export const updateComputedOutboxClaimConcurrencyRoute = registerRoute({
  method: 'post',
  path: UPDATE_COMPUTED_OUTBOX_CLAIM_CONCURRENCY,
  description:
    'Set or clear the cluster-wide outbox claim concurrency override (active processing tasks per project / per seed table). Primary-storage claim paths hot-apply it within seconds without a restart; BYODB projects keep their env defaults.',
  request: { body: jsonBody(updateComputedOutboxClaimConcurrencyRoSchema) },
  responses: { 200: jsonResponse('The resulting claim concurrency settings', computedOutboxClaimConcurrencyVoSchema) },
  tags: ['admin', 'observability'],
});

export const updateComputedOutboxClaimConcurrency = async (body: IUpdateComputedOutboxClaimConcurrencyRo) =>
  apiClient.post<IComputedOutboxClaimConcurrencyVo>(UPDATE_COMPUTED_OUTBOX_CLAIM_CONCURRENCY, body);
