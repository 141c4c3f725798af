import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';

export const CREATE_BASE = '/base';

export const createBaseRoSchema = z.object({
  spaceId: z.string(),
  name: z.string().optional(),
  icon: z.string().optional(),
});
export type ICreateBaseRo = z.infer<typeof createBaseRoSchema>;

export const createBaseVoSchema = z.object({ id: z.string(), name: z.string(), spaceId: z.string() });
export type ICreateBaseVo = z.infer<typeof createBaseVoSchema>;

export const CreateBaseRoute = registerRoute({
  method: 'post',
  path: CREATE_BASE,
  title: 'Create project',
  description: 'Create a project in a space.',
  request: { body: jsonBody(createBaseRoSchema) },
  responses: { 201: jsonResponse('The new project', createBaseVoSchema) },
  tags: ['base'],
});

export const createBase = async (body: ICreateBaseRo) => apiClient.post<ICreateBaseVo>(CREATE_BASE, body);
