import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { MEDIA_GENERATION_RESOURCE, MEDIA_TASKS } from './media-generation';
import { type IMediaTaskVo, mediaTaskVoSchema } from './media-task';
import { type IMediaTaskCreateRo, mediaTaskCreateRoSchema } from './media-task-request';

export const CREATE_MEDIA_TASK = MEDIA_TASKS;

export const createMediaTaskRoute = registerRoute({
  method: 'post',
  path: CREATE_MEDIA_TASK,
  description: 'Start generating images. The answer comes before they are done.',
  request: {
    params: z.object({ baseId: z.string().startsWith(IdPrefix.Base) }),
    body: jsonBody(mediaTaskCreateRoSchema),
  },
  responses: { 202: jsonResponse('The task as it stands now', mediaTaskVoSchema) },
  tags: [MEDIA_GENERATION_RESOURCE],
});

export const createMediaTask = async (baseId: string, body: IMediaTaskCreateRo) =>
  apiClient.post<IMediaTaskVo>(urlBuilder(CREATE_MEDIA_TASK, { baseId }), body);
