import { z } from 'zod';

export const tableQueryOpsTaskStatusSchema = z.enum(['queued', 'running', 'succeeded', 'failed', 'cancelled']);

/** The work on an index that an administrator has accepted. */
export const tableQueryOpsTaskVoSchema = z.object({
  id: z.string(),
  recommendationId: z.string().nullable(),
  baseId: z.string(),
  tableId: z.string(),
  baseName: z.string().optional(),
  tableName: z.string().optional(),
  kind: z.string(),
  status: tableQueryOpsTaskStatusSchema,
  attempts: z.number(),
  maxAttempts: z.number(),
  lockedBy: z.string().nullish(),
  lockedAt: z.string().nullish(),
  lastError: z.string().nullish(),
  result: z.unknown().optional(),
  createdTime: z.string().optional(),
  lastModifiedTime: z.string().optional(),
});
