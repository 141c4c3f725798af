import { z } from 'zod';

import { jsonResponse } from '../../route';

export const v2RolloutJobTypeSchema = z.enum(['prepare', 'switch', 'full']);

export const v2RolloutJobStatusSchema = z.enum([
  'pending',
  'running',
  'paused',
  'completed',
  'completed_with_blocks',
  'failed',
  'canceled',
]);

export const v2RolloutJobModeSchema = z.enum(['dry_run', 'repair', 'switch_space', 'switch_global']);

export const v2RolloutPhaseSchema = z.enum(['inventory', 'checking', 'repairing', 'verifying', 'switching']);

/** A job that moves many spaces to the second implementation of the server. */
export const v2RolloutJobVoSchema = z.object({
  id: z.string(),
  type: v2RolloutJobTypeSchema,
  status: v2RolloutJobStatusSchema,
  phase: v2RolloutPhaseSchema.nullish(),
  mode: v2RolloutJobModeSchema,
  options: z.unknown().optional(),
  totalSpaces: z.number(),
  totalBases: z.number(),
  readySpaces: z.number(),
  readyBases: z.number(),
  blockedSpaces: z.number(),
  blockedBases: z.number(),
  failedSpaces: z.number(),
  failedBases: z.number(),
  skippedSpaces: z.number(),
  skippedBases: z.number(),
  switchedSpaces: z.number(),
  error: z.string().nullish(),
  createdBy: z.string().nullish(),
  createdTime: z.string(),
  startedTime: z.string().nullish(),
  finishedTime: z.string().nullish(),
  lastEventSeq: z.number(),
});
export type IV2RolloutJobVo = z.infer<typeof v2RolloutJobVoSchema>;

/** The answer to a request that pauses, resumes, cancels or rolls back a job. */
export const updatedJobResponse = jsonResponse('Updated v2 rollout job', v2RolloutJobVoSchema);
