import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeVoSchema } from './base-node';

export const GET_BASE_NODE_LIST = '/base/{baseId}/node/list';

export const baseNodeListVoSchema = z.array(baseNodeVoSchema);
export type IBaseNodeListVo = z.infer<typeof baseNodeListVoSchema>;

export const GetBaseNodeListRoute = registerRoute({
  method: 'get',
  path: GET_BASE_NODE_LIST,
  title: 'List project nodes',
  description: 'Retrieve a flat list of nodes in a project.',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('List nodes', baseNodeListVoSchema) },
  tags: ['base node'],
});

export const getBaseNodeList = async (baseId: string) =>
  apiClient.get<IBaseNodeListVo>(urlBuilder(GET_BASE_NODE_LIST, { baseId }));
