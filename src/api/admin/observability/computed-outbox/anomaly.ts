import { z } from 'zod';

import { outboxIdSchema } from './outbox-id';
import { dataDbModeSchema } from '../../../space/data-db-binding';
import { dataDbHealthStateSchema } from '../../../space/data-db-summary';

export const computedOutboxAnomalyKindSchema = z.enum(['dead', 'stale']);

/** A task that needs an administrator, because it was given up, or was begun and never ended. */
export const computedOutboxAnomalySchema = z.object({
  targetId: z.string(),
  storage: dataDbModeSchema,
  kind: computedOutboxAnomalyKindSchema,
  taskId: z.string(),
  baseId: z.string(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
  seedTableId: z.string(),
  attempts: z.number(),
  maxAttempts: z.number(),
  lastError: z.string().nullable(),
  failedSql: z.string().nullish(),
  failureKind: z.string().nullish(),
  failurePhase: z.string().nullish(),
  affectedTableName: z.string().nullish(),
  occurredAt: z.string(),
});

/** All tasks that failed for the same reason. */
export const computedOutboxAnomalyGroupSchema = z.object({
  groupKey: z.string(),
  kind: computedOutboxAnomalyKindSchema,
  targetId: z.string(),
  storage: dataDbModeSchema,
  baseId: z.string(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
  seedTableId: z.string(),
  lastError: z.string().nullable(),
  errorSignature: z.string().max(500),
  failedSql: z.string().nullish(),
  failureKind: z.string().nullish(),
  failurePhase: z.string().nullish(),
  affectedTableName: z.string().nullish(),
  count: z.number().int().min(0),
  latestOccurredAt: z.string(),
  items: z.array(computedOutboxAnomalySchema),
  targetHealth: dataDbHealthStateSchema.optional(),
});

/** Names a group of failed tasks by four properties that `computedOutboxAnomalyGroupSchema` has. */
export const recoverComputedOutboxAnomalyBatchRoSchema = z.object({
  targetId: outboxIdSchema,
  baseId: outboxIdSchema,
  seedTableId: outboxIdSchema,
  errorSignature: z.string().max(500),
});
export type IRecoverComputedOutboxAnomalyBatchRo = z.input<typeof recoverComputedOutboxAnomalyBatchRoSchema>;
