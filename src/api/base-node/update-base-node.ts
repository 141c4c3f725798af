import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeVoSchema, type IBaseNodeVo } from './base-node';
import { baseNodeParamsSchema } from './base-node-params';

export const UPDATE_BASE_NODE = '/base/{baseId}/node/{nodeId}';

export const updateBaseNodeRoSchema = z.object({
  name: z.string().trim().min(1).optional(),
  icon: z.string().trim().nullish(),
});
export type IUpdateBaseNodeRo = z.infer<typeof updateBaseNodeRoSchema>;

export const UpdateBaseNodeRoute = registerRoute({
  method: 'put',
  path: UPDATE_BASE_NODE,
  title: 'Update project node',
  description: 'Update a node in a project by its ID.',
  request: { params: baseNodeParamsSchema, body: jsonBody(updateBaseNodeRoSchema) },
  responses: { 200: jsonResponse('Updated node', baseNodeVoSchema) },
  tags: ['base node'],
});

export const updateBaseNode = async (baseId: string, nodeId: string, body: IUpdateBaseNodeRo) =>
  apiClient.put<IBaseNodeVo>(urlBuilder(UPDATE_BASE_NODE, { baseId, nodeId }), body);
