import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareVoSchema, type IBaseShareVo } from './base-share';

export const CREATE_BASE_SHARE = '/base/{baseId}/share';

export const createBaseShareRoSchema = z.object({
  nodeId: z.string().optional().meta({ description: 'The node to share; the whole project when left out' }),
});
export type ICreateBaseShareRo = z.infer<typeof createBaseShareRoSchema>;

export const CreateBaseShareRoute = registerRoute({
  method: 'post',
  path: CREATE_BASE_SHARE,
  title: 'Create project share link',
  description: 'Create a project share link.',
  request: { params: baseParamsSchema, body: jsonBody(createBaseShareRoSchema) },
  responses: { 201: jsonResponse('Returns the created project share', baseShareVoSchema) },
  tags: ['base-share'],
});

export const createBaseShare = async (baseId: string, body: ICreateBaseShareRo) =>
  apiClient.post<IBaseShareVo>(urlBuilder(CREATE_BASE_SHARE, { baseId }), body);
