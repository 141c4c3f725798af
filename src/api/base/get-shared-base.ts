import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { getBaseItemSchema } from './get-base';

export const GET_SHARED_BASE = '/base/shared-base';

export const getSharedBaseItemSchema = getBaseItemSchema.extend({ spaceName: z.string().optional() });
export type IGetSharedBaseItem = z.infer<typeof getSharedBaseItemSchema>;

export const getSharedBaseVoSchema = z.array(getSharedBaseItemSchema);
export type IGetSharedBaseVo = z.infer<typeof getSharedBaseVoSchema>;

export const GetSharedBaseRoute = registerRoute({
  method: 'get',
  path: GET_SHARED_BASE,
  title: 'List projects shared with me',
  description: "List the projects that are shared with the caller or with the caller's departments.",
  responses: { 200: jsonResponse('The projects', getSharedBaseVoSchema) },
  tags: ['base'],
});

export const getSharedBase = async () => apiClient.get<IGetSharedBaseVo>(GET_SHARED_BASE);
