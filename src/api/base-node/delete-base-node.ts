import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeParamsSchema } from './base-node-params';

export const DELETE_BASE_NODE = '/base/{baseId}/node/{nodeId}';

export const deleteBaseNodeVoSchema = z.object({
  resourceId: z.string(),
  resourceType: z.string(),
  permanent: z.boolean().optional(),
});
export type IDeleteBaseNodeVo = z.infer<typeof deleteBaseNodeVoSchema>;

export const DeleteBaseNodeRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_NODE,
  title: 'Delete project node',
  description: 'Delete a node from a project by its ID.',
  request: { params: baseNodeParamsSchema },
  responses: { 200: jsonResponse('Deleted node Successfully', deleteBaseNodeVoSchema) },
  tags: ['base node'],
});

export const deleteBaseNode = async (baseId: string, nodeId: string) =>
  apiClient.delete<IDeleteBaseNodeVo>(urlBuilder(DELETE_BASE_NODE, { baseId, nodeId }));
