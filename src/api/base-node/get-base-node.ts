import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeVoSchema, type IBaseNodeVo } from './base-node';
import { baseNodeParamsSchema } from './base-node-params';

export const GET_BASE_NODE = '/base/{baseId}/node/{nodeId}';

export const GetBaseNodeRoute = registerRoute({
  method: 'get',
  path: GET_BASE_NODE,
  title: 'Get project node',
  description: 'Retrieve a node in a project by its ID.',
  request: { params: baseNodeParamsSchema },
  responses: { 200: jsonResponse('Nodes', baseNodeVoSchema) },
  tags: ['base node'],
});

export const getBaseNode = async (baseId: string, nodeId: string) =>
  apiClient.get<IBaseNodeVo>(urlBuilder(GET_BASE_NODE, { baseId, nodeId }));
