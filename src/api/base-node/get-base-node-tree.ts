import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeVoSchema } from './base-node';

export const GET_BASE_NODE_TREE = '/base/{baseId}/node/tree';

export const baseNodeTreeVoSchema = z.object({
  nodes: z.array(baseNodeVoSchema),
  maxFolderDepth: z
    .number()
    .meta({ description: 'How many folders may lie in each other; 1 allows the top level only' }),
});
export type IBaseNodeTreeVo = z.infer<typeof baseNodeTreeVoSchema>;

export const GetBaseNodeTreeRoute = registerRoute({
  method: 'get',
  path: GET_BASE_NODE_TREE,
  title: 'Get project node tree',
  description: 'Retrieve the node hierarchy and maximum folder depth for a project.',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('Nodes', baseNodeTreeVoSchema) },
  tags: ['base node'],
});

export const getBaseNodeTree = async (baseId: string) =>
  apiClient.get<IBaseNodeTreeVo>(urlBuilder(GET_BASE_NODE_TREE, { baseId }));
