import { z } from 'zod';

import { computedOutboxLedgerStateSchema, computedOutboxQueueJobCauseSchema } from './queue-job';

const jobReference = {
  taskId: z.string(),
  baseId: z.string(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
};

/** The state of the job queue. */
export const queueHealthSchema = z.object({
  configured: z.boolean(),
  reachable: z.boolean(),
  isPaused: z.boolean().optional(),
  workers: z.number().nullable(),
  workerConcurrency: z
    .object({ processDefault: z.number(), override: z.number().nullable(), min: z.number(), max: z.number() })
    .optional(),
  claimConcurrency: z
    .object({
      processDefault: z.object({ perBase: z.number(), perSeedTable: z.number() }),
      override: z.object({ perBase: z.number().nullable(), perSeedTable: z.number().nullable() }),
      min: z.number(),
      max: z.number(),
    })
    .optional(),
  waiting: z.number(),
  active: z.number(),
  delayed: z.number(),
  failed: z.number(),
  paused: z.number(),
  prioritized: z.number(),
  completed: z.number(),
  completedRetentionLimit: z.number(),
  failedRetentionLimit: z.number(),
  recentCompleted: z.array(
    z.object({
      ...jobReference,
      cause: computedOutboxQueueJobCauseSchema,
      finishedAt: z.string(),
      processingDurationMs: z.number().optional(),
      attemptsMade: z.number(),
    }),
  ),
  recentFailed: z.array(
    z.object({
      ...jobReference,
      cause: computedOutboxQueueJobCauseSchema.optional(),
      failedAt: z.string(),
      failedReason: z.string().nullable(),
      attemptsMade: z.number(),
      ledgerState: computedOutboxLedgerStateSchema.optional(),
    }),
  ),
  error: z.string().optional(),
});
