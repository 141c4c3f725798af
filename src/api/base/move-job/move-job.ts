import { z } from 'zod';

/** The states of a job in their order. The last two are for jobs that did not succeed. */
export const baseDataDbMoveJobStateSchema = z.enum([
  'pending',
  'waiting_worker',
  'copying_base_schema',
  'copying_shared_rows',
  'validating',
  'switching',
  'succeeded',
  'failed',
  'cancelled',
]);
export type IBaseDataDbMoveJobState = z.infer<typeof baseDataDbMoveJobStateSchema>;

/** A job that moves the data of a base to the database of another space. */
export const baseDataDbMoveJobStatusVoSchema = z.object({
  id: z.string(),
  baseId: z.string(),
  sourceSpaceId: z.string(),
  targetSpaceId: z.string(),
  state: baseDataDbMoveJobStateSchema,
  phase: z.string().optional(),
  progressPercent: z.number().optional(),
  copyStats: z.any().optional(),
  validationStats: z.any().optional(),
  lastError: z.string().nullish(),
  cancelable: z.boolean(),
  startedAt: z.string().nullish(),
  completedAt: z.string().nullish(),
  createdTime: z.string(),
});
export type IBaseDataDbMoveJobStatusVo = z.infer<typeof baseDataDbMoveJobStatusVoSchema>;

export const moveJobParamsSchema = z.object({ baseId: z.string(), jobId: z.string() });
