import { z } from 'zod';

import { apiClient } from '../api-client';
import { createDashboardRoSchema } from '../dashboard/create-dashboard';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableRoWithDefaultSchema } from '../table/create-table';
import { urlBuilder } from '../url';
import { baseNodeVoSchema, type IBaseNodeVo } from './base-node';
import { BaseNodeResourceType } from './base-node-resource-type';

export const CREATE_BASE_NODE = '/base/{baseId}/node';

const newNodeSchema = z.object({
  parentId: z.string().nullish().meta({ description: 'The folder to create the node in; the top level without one' }),
  name: z.string().trim().min(1),
});

/** For tables and dashboards, the rule for the name comes from their own schemas. */
export const createBaseNodeRoSchema = z.discriminatedUnion('resourceType', [
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.Folder) }),
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.Table), ...tableRoWithDefaultSchema.shape }),
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.Dashboard), ...createDashboardRoSchema.shape }),
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.Workflow) }),
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.App) }),
  newNodeSchema.extend({ resourceType: z.literal(BaseNodeResourceType.Routine) }),
]);
export type ICreateBaseNodeRo = z.input<typeof createBaseNodeRoSchema>;

export const CreateBaseNodeRoute = registerRoute({
  method: 'post',
  path: CREATE_BASE_NODE,
  title: 'Create project node',
  description: 'Create a node in a project hierarchy.',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(createBaseNodeRoSchema) },
  responses: { 200: jsonResponse('Created node', baseNodeVoSchema) },
  tags: ['base node'],
});

export const createBaseNode = async (baseId: string, body: ICreateBaseNodeRo) =>
  apiClient.post<IBaseNodeVo>(urlBuilder(CREATE_BASE_NODE, { baseId }), body);
