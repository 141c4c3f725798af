import { z } from 'zod';

import { v2RolloutJobVoSchema } from './v2-rollout-job';

export const v2RolloutSpaceStatusSchema = z.enum([
  'pending',
  'running',
  'ready',
  'partial',
  'blocked',
  'failed',
  'switched',
  'skipped',
]);

export const v2RolloutBaseStatusSchema = z.enum([
  'pending',
  'checking',
  'repairing',
  'verifying',
  'ready',
  'blocked',
  'failed',
  'switched',
  'skipped',
]);

export const v2RolloutSpaceItemVoSchema = z.object({
  id: z.string(),
  jobId: z.string(),
  spaceId: z.string(),
  spaceName: z.string().nullish(),
  status: v2RolloutSpaceStatusSchema,
  totalBases: z.number(),
  readyBases: z.number(),
  blockedBases: z.number(),
  failedBases: z.number(),
  skippedBases: z.number(),
  switchedBases: z.number(),
  lastError: z.string().nullish(),
  summary: z.unknown().optional(),
  createdTime: z.string(),
  startedTime: z.string().nullish(),
  finishedTime: z.string().nullish(),
});

export const v2RolloutBaseItemVoSchema = z.object({
  id: z.string(),
  jobId: z.string(),
  spaceItemId: z.string(),
  spaceId: z.string(),
  spaceName: z.string().nullish(),
  baseId: z.string(),
  baseName: z.string().nullish(),
  status: v2RolloutBaseStatusSchema,
  attemptCount: z.number(),
  lastError: z.string().nullish(),
  checkSummary: z.unknown().optional(),
  repairSummary: z.unknown().optional(),
  verifySummary: z.unknown().optional(),
  lastResults: z.unknown().optional(),
  createdTime: z.string(),
  startedTime: z.string().nullish(),
  finishedTime: z.string().nullish(),
});

/** A job with one page of its spaces and bases. */
export const v2RolloutJobDetailVoSchema = z.object({
  job: v2RolloutJobVoSchema,
  spaces: z.array(v2RolloutSpaceItemVoSchema),
  bases: z.array(v2RolloutBaseItemVoSchema),
  spaceItemsTotal: z.number().optional(),
  baseItemsTotal: z.number().optional(),
  spaceStatusCounts: z.record(z.string(), z.number()).optional(),
  baseStatusCounts: z.record(z.string(), z.number()).optional(),
});
export type IV2RolloutJobDetailVo = z.infer<typeof v2RolloutJobDetailVoSchema>;
