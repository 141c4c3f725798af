import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeParamsSchema } from './base-node-params';

export const DELETE_BASE_NODE_PERMANENT = '/base/{baseId}/node/{nodeId}/permanent';

export const PermanentDeleteBaseNodeRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_NODE_PERMANENT,
  title: 'Permanently delete project node',
  description: 'Permanently delete a node from a project by its ID.',
  request: { params: baseNodeParamsSchema },
  responses: { 200: { description: 'Permanent deleted node Successfully' } },
  tags: ['base node'],
});

export const permanentDeleteBaseNode = async (baseId: string, nodeId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_BASE_NODE_PERMANENT, { baseId, nodeId }));
