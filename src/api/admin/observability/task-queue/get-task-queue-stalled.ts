import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_TASK_QUEUE_STALLED = '/admin/observability/task-queue/stalled';

export enum TaskQueueStalledRunStatus {
  Queued = 'queued',
  Processing = 'processing',
}

/** A run that can't go on, because it waits for a job that has failed or no longer exists. */
export const taskQueueStalledRunSchema = z.object({
  runId: z.string(),
  taskId: z.string(),
  status: z.enum(TaskQueueStalledRunStatus),
  baseId: z.string().nullable(),
  baseName: z.string().nullable(),
  spaceId: z.string().nullable(),
  spaceName: z.string().nullable(),
  stalledForMs: z.number(),
  jobState: z.string().nullable(),
  recoverable: z.boolean(),
  errorMsg: z.string().nullable(),
});
export type ITaskQueueStalledRun = z.infer<typeof taskQueueStalledRunSchema>;

export const taskQueueStalledVoSchema = z.object({
  sampledAt: z.string(),
  total: z.number(),
  items: z.array(taskQueueStalledRunSchema),
});
export type ITaskQueueStalledVo = z.infer<typeof taskQueueStalledVoSchema>;

export const getTaskQueueStalledRoute = registerRoute({
  method: 'get',
  path: GET_TASK_QUEUE_STALLED,
  description: 'List task runs stuck in Queued/Processing with a dead or absent BullMQ job',
  responses: {
    200: jsonResponse(
      'List task runs stuck in Queued/Processing with a dead or absent BullMQ job',
      taskQueueStalledVoSchema,
    ),
  },
  tags: ['admin', 'observability'],
});

export const getTaskQueueStalled = async () => apiClient.get<ITaskQueueStalledVo>(GET_TASK_QUEUE_STALLED);
