import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_TASK_QUEUE_OVERVIEW = '/admin/observability/task-queue';

export enum TaskQueueHealthStatus {
  Healthy = 'healthy',
  Degraded = 'degraded',
}
export const taskQueueHealthStatusSchema = z.enum(TaskQueueHealthStatus);

export enum TaskQueueHealthReason {
  StalledRuns = 'stalled_runs',
  BacklogAging = 'backlog_aging',
  HighFailureRate = 'high_failure_rate',
  SlotDrift = 'slot_drift',
  OrphanBacklog = 'orphan_backlog',
  WatchdogDisabled = 'watchdog_disabled',
}
export const taskQueueHealthReasonSchema = z.enum(TaskQueueHealthReason);

export const taskQueueSpaceRowSchema = z.object({
  spaceId: z.string(),
  spaceName: z.string().nullable(),
  pending: z.number(),
  queued: z.number(),
  processing: z.number(),
  oldestPendingAgeMs: z.number(),
  slotLimit: z.number(),
  slotHeld: z.number().nullable(),
  drifted: z.boolean(),
});
export type ITaskQueueSpaceRow = z.infer<typeof taskQueueSpaceRowSchema>;

export const taskQueueOverviewVoSchema = z.object({
  status: taskQueueHealthStatusSchema,
  reasons: z.array(taskQueueHealthReasonSchema),
  sampledAt: z.string(),
  config: z.object({ topupWindowFactor: z.number(), stalledStalenessMs: z.number() }),
  backlog: z.object({
    pending: z.number(),
    queued: z.number(),
    processing: z.number(),
    oldestPendingAgeMs: z.number(),
    orphanActive: z.number(),
  }),
  recent: z.object({
    windowMs: z.number(),
    succeeded: z.number(),
    failed: z.number(),
    skipped: z.number(),
    cancelled: z.number(),
    failureRate: z.number(),
  }),
  watchdog: z.object({
    disabled: z.boolean(),
    intervalMs: z.number(),
    lastRunAt: z.string().optional(),
    lastResult: z.object({ recovered: z.number(), finalized: z.number() }).optional(),
  }),
  lastActivityAt: z.string().optional(),
  spaces: z.array(taskQueueSpaceRowSchema),
  spacesTruncated: z.boolean(),
  stalledCount: z.number(),
});
export type ITaskQueueOverviewVo = z.infer<typeof taskQueueOverviewVoSchema>;

export const getTaskQueueOverviewRoute = registerRoute({
  method: 'get',
  path: GET_TASK_QUEUE_OVERVIEW,
  description: 'Get the AI field generation queue health snapshot with the per-space ranking',
  request: { query: z.object({ refresh: z.enum(['0', '1', 'true', 'false']).optional() }) },
  responses: {
    200: jsonResponse(
      'Get the AI field generation queue health snapshot with the per-space ranking',
      taskQueueOverviewVoSchema,
    ),
  },
  tags: ['admin', 'observability'],
});

/** The server answers with figures from a moment ago, unless `refresh` is set. */
export const getTaskQueueOverview = async (options?: { refresh?: boolean }) =>
  apiClient.get<ITaskQueueOverviewVo>(
    GET_TASK_QUEUE_OVERVIEW,
    options?.refresh ? { params: { refresh: '1' } } : undefined,
  );
