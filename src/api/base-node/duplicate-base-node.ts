import { z } from 'zod';

import { apiClient } from '../api-client';
import { duplicateDashboardRoSchema } from '../dashboard/duplicate-dashboard';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { duplicateTableRoSchema } from '../table/duplicate-table';
import { urlBuilder } from '../url';
import { baseNodeVoSchema, type IBaseNodeVo } from './base-node';
import { baseNodeParamsSchema } from './base-node-params';

export const DUPLICATE_BASE_NODE = '/base/{baseId}/node/{nodeId}/duplicate';

export const duplicateNodeRoSchema = z.object({ name: z.string().trim().optional() });

/** The body is read with the first schema that accepts it, so their order matters. */
export const duplicateBaseNodeRoSchema = z.union([
  duplicateTableRoSchema,
  duplicateNodeRoSchema,
  duplicateDashboardRoSchema,
]);
export type IDuplicateBaseNodeRo = z.infer<typeof duplicateBaseNodeRoSchema>;

export const DuplicateBaseNodeRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_BASE_NODE,
  title: 'Duplicate project node',
  description: 'Create a copy of a node in a project.',
  request: { params: baseNodeParamsSchema, body: jsonBody(duplicateBaseNodeRoSchema) },
  responses: { 200: jsonResponse('Duplicated node', baseNodeVoSchema) },
  tags: ['base node'],
});

export const duplicateBaseNode = async (baseId: string, nodeId: string, body: IDuplicateBaseNodeRo) =>
  apiClient.post<IBaseNodeVo>(urlBuilder(DUPLICATE_BASE_NODE, { baseId, nodeId }), body);
