import { z } from 'zod';

/** In the order in which a job goes through them, up to "succeeded". */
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

/** A job that takes the data of a base to the database of another space. */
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
