import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { MEDIA_GENERATION_RESOURCE, MEDIA_TASKS } from './media-generation';
import { type IMediaTaskVo, mediaTaskIdSchema, mediaTaskVoSchema } from './media-task';

export const GET_MEDIA_TASK = `${MEDIA_TASKS}/{taskId}`;

export const getMediaTaskRoute = registerRoute({
  method: 'get',
  path: GET_MEDIA_TASK,
  description: 'Read a task as it stands now. Reading never starts generation again.',
  request: { params: z.object({ baseId: z.string().startsWith(IdPrefix.Base), taskId: mediaTaskIdSchema }) },
  responses: { 200: jsonResponse('The task', mediaTaskVoSchema) },
  tags: [MEDIA_GENERATION_RESOURCE],
});

export const getMediaTask = async (baseId: string, taskId: string) =>
  apiClient.get<IMediaTaskVo>(urlBuilder(GET_MEDIA_TASK, { baseId, taskId }));
