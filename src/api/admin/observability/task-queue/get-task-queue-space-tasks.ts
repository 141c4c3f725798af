import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

export const GET_TASK_QUEUE_SPACE_TASKS = '/admin/observability/task-queue/spaces/{spaceId}/tasks';

export const taskQueueTaskSchema = z.object({
  taskId: z.string(),
  type: z.string(),
  status: z.string(),
  tableId: z.string().nullable(),
  tableName: z.string().nullable(),
  baseId: z.string().nullable(),
  baseName: z.string().nullable(),
  createdBy: z.string(),
  createdByName: z.string().nullable(),
  createdTime: z.string(),
  runs: z.object({ pending: z.number(), queued: z.number(), processing: z.number() }),
  uncreatedRuns: z.number(),
  totalRuns: z.number().nullable(),
  lastError: z.string().nullable(),
});
export type ITaskQueueTask = z.infer<typeof taskQueueTaskSchema>;

export const taskQueueSpaceTasksVoSchema = z.object({
  sampledAt: z.string(),
  total: z.number(),
  tasks: z.array(taskQueueTaskSchema),
});
export type ITaskQueueSpaceTasksVo = z.infer<typeof taskQueueSpaceTasksVoSchema>;

export const getTaskQueueSpaceTasksRoSchema = z.object({
  skip: z.coerce.number<number>().int().min(0).default(0),
  take: z.coerce.number<number>().int().min(1).max(100).default(20),
});
export type IGetTaskQueueSpaceTasksRo = z.input<typeof getTaskQueueSpaceTasksRoSchema>;

export const getTaskQueueSpaceTasksRoute = registerRoute({
  method: 'get',
  path: GET_TASK_QUEUE_SPACE_TASKS,
  description: 'List the in-flight AI generation tasks of a space',
  request: { params: z.object({ spaceId: z.string() }), query: getTaskQueueSpaceTasksRoSchema },
  responses: { 200: jsonResponse('List the in-flight AI generation tasks of a space', taskQueueSpaceTasksVoSchema) },
  tags: ['admin', 'observability'],
});

export const getTaskQueueSpaceTasks = async (spaceId: string, query?: IGetTaskQueueSpaceTasksRo) =>
  apiClient.get<ITaskQueueSpaceTasksVo>(urlBuilder(GET_TASK_QUEUE_SPACE_TASKS, { spaceId }), { params: query });
