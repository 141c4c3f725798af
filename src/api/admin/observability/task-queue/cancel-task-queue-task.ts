import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

export const CANCEL_TASK_QUEUE_TASK = '/admin/observability/task-queue/tasks/{taskId}/cancel';

export const cancelTaskQueueTaskVoSchema = z.object({ taskId: z.string(), cancelled: z.boolean() });
export type ICancelTaskQueueTaskVo = z.infer<typeof cancelTaskQueueTaskVoSchema>;

export const cancelTaskQueueTaskRoute = registerRoute({
  method: 'post',
  path: CANCEL_TASK_QUEUE_TASK,
  description: 'Cancel one AI generation task and every run of it that is not yet terminal',
  request: { params: z.object({ taskId: z.string() }) },
  responses: {
    200: jsonResponse(
      'Cancel one AI generation task and every run of it that is not yet terminal',
      cancelTaskQueueTaskVoSchema,
    ),
  },
  tags: ['admin', 'observability'],
});

export const cancelTaskQueueTask = async (taskId: string) =>
  apiClient.post<ICancelTaskQueueTaskVo>(urlBuilder(CANCEL_TASK_QUEUE_TASK, { taskId }));
