import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_TASK_STATUS_COLLECTION = '/table/{tableId}/aggregation/task-status-collection';

export const taskStatusCollectionVoSchema = z.object({
  cells: z
    .array(z.object({ recordId: z.string(), fieldId: z.string() }))
    .meta({ description: 'The cells that a task is working on' }),
  fieldMap: z.record(
    z.string().startsWith(IdPrefix.Field),
    z.object({
      taskId: z.string().startsWith(IdPrefix.Task),
      completedCount: z.number(),
      totalCount: z.number(),
    }),
  ),
});
export type ITaskStatusCollectionVo = z.infer<typeof taskStatusCollectionVoSchema>;

export const GetTaskStatusCollectionRoute = registerRoute({
  method: 'get',
  path: GET_TASK_STATUS_COLLECTION,
  summary: 'Get task status collection',
  description:
    "Retrieve the cells of the table that tasks are working on, with each field's task and its progress counts.",
  request: { params: tableParamsSchema },
  responses: { 200: jsonResponse('Task status collection for the view', taskStatusCollectionVoSchema) },
  tags: ['aggregation'],
});

export const getTaskStatusCollection = async (tableId: string) =>
  apiClient.get<ITaskStatusCollectionVo>(urlBuilder(GET_TASK_STATUS_COLLECTION, { tableId }));
