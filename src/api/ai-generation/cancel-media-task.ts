import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { MEDIA_GENERATION_RESOURCE, MEDIA_TASKS } from './media-generation';
import { type IMediaTaskVo, mediaTaskIdSchema, mediaTaskVoSchema } from './media-task';

export const CANCEL_MEDIA_TASK = `${MEDIA_TASKS}/{taskId}/cancel`;

export const cancelMediaTaskRoute = registerRoute({
  method: 'post',
  path: CANCEL_MEDIA_TASK,
  description: 'Cancel every image that is not finished, and keep those that are',
  request: { params: z.object({ baseId: z.string().startsWith(IdPrefix.Base), taskId: mediaTaskIdSchema }) },
  responses: { 200: jsonResponse('The task', mediaTaskVoSchema) },
  tags: [MEDIA_GENERATION_RESOURCE],
});

export const cancelMediaTask = async (baseId: string, taskId: string) =>
  apiClient.post<IMediaTaskVo>(urlBuilder(CANCEL_MEDIA_TASK, { baseId, taskId }));
