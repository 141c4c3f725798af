import { z } from 'zod';

/** The state of a task in the ledger. The ledger keeps a task when its jobs in the queue are gone. */
export const computedOutboxLedgerStateSchema = z.enum(['pending', 'processing', 'dead', 'settled']);

export const computedOutboxQueueJobStateSchema = z.enum([
  'waiting',
  'active',
  'delayed',
  'failed',
  'paused',
  'prioritized',
  'completed',
]);

/** The reason why the job was made. */
export const computedOutboxQueueJobCauseSchema = z.enum(['created', 'merged', 'retry', 'replay']);

export const computedOutboxQueueJobOutcomeSchema = z.enum(['processed', 'noop', 'deferred', 'parked']);

/** A job in the queue. It makes a worker look for a task in the ledger. */
export const computedOutboxQueueJobSchema = z.object({
  taskId: z.string(),
  baseId: z.string(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
  cause: computedOutboxQueueJobCauseSchema.optional(),
  state: computedOutboxQueueJobStateSchema,
  attemptsMade: z.number(),
  createdAt: z.string(),
  availableAt: z.string().optional(),
  emittedAt: z.string().optional(),
  scheduledFor: z.string().optional(),
  startedAt: z.string().optional(),
  finishedAt: z.string().optional(),
  processingDurationMs: z.number().optional(),
  failedReason: z.string().nullish(),
  ledgerState: computedOutboxLedgerStateSchema.optional(),
  outcome: computedOutboxQueueJobOutcomeSchema.optional(),
  deliveryCount: z.number().optional(),
});
