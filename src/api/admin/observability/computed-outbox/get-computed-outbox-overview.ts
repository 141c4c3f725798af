import { z } from 'zod';

import { ledgerHealthSchema } from './ledger-health';
import { queueHealthSchema } from './queue-health';
import { computedOutboxQueueJobOutcomeSchema } from './queue-job';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_COMPUTED_OUTBOX_OVERVIEW = '/admin/observability/computed-outbox';

export const computedOutboxHealthStatusSchema = z.enum(['healthy', 'degraded', 'critical']);

export const computedOutboxHealthReasonSchema = z.enum([
  'queue_unavailable',
  'queue_paused',
  'consumer_unavailable',
  'failed_jobs',
  'dead_letters',
  'stale_processing',
  'overdue_pending',
  'paused_backlog',
  'target_unavailable',
]);

export const computedOutboxOverviewVoSchema = z.object({
  status: computedOutboxHealthStatusSchema,
  reasons: z.array(computedOutboxHealthReasonSchema),
  sampledAt: z.string(),
  config: z.object({
    provider: z.literal('bullmq'),
    producerEnabled: z.boolean(),
    consumerEnabled: z.boolean(),
    monitorIntervalMs: z.number(),
  }),
  queue: queueHealthSchema,
  outbox: ledgerHealthSchema,
  pauses: z
    .object({ activeScopeCount: z.number(), pausedPending: z.number(), oldestPausedAgeMs: z.number() })
    .optional(),
  dataDbHealth: z.object({ unhealthyByodbConnections: z.number() }).optional(),
  activity: z.object({
    scope: z.literal('process'),
    lastPublishAt: z.string().optional(),
    lastPublishResult: z.enum(['accepted', 'error', 'timeout']).optional(),
    lastPublishCause: z.string().optional(),
    lastConsumeAt: z.string().optional(),
    lastConsumeOutcome: z.enum([...computedOutboxQueueJobOutcomeSchema.options, 'error', 'invalid']).optional(),
    lastDeliveryLagMs: z.number().optional(),
    lastExecutionDurationMs: z.number().optional(),
  }),
});
export type IComputedOutboxOverviewVo = z.infer<typeof computedOutboxOverviewVoSchema>;

export const getComputedOutboxOverviewRoute = registerRoute({
  method: 'get',
  path: GET_COMPUTED_OUTBOX_OVERVIEW,
  description: 'Get the current BullMQ and durable computed outbox health snapshot',
  request: {
    query: z.object({
      refresh: z
        .enum(['0', '1', 'true', 'false'])
        .optional()
        .meta({ description: 'Force a fresh sample when 1/true. Cached samples are returned by default.' }),
    }),
  },
  responses: { 200: jsonResponse('Successful response', computedOutboxOverviewVoSchema) },
  tags: ['admin', 'observability'],
});

export const getComputedOutboxOverview = async (options?: { refresh?: boolean }) =>
  apiClient.get<IComputedOutboxOverviewVo>(GET_COMPUTED_OUTBOX_OVERVIEW, {
    params: { refresh: options?.refresh === true ? '1' : '0' },
  });
