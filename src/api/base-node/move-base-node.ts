import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeVoSchema, type IBaseNodeVo } from './base-node';
import { baseNodeParamsSchema } from './base-node-params';

export const MOVE_BASE_NODE = '/base/{baseId}/node/{nodeId}/move';

export const moveBaseNodeRoSchema = z.object({
  parentId: z.string().nullish().meta({ description: 'The folder to move into; null for the top level' }),
  anchorId: z.string().optional().meta({ description: 'The node beside which the moved one is placed' }),
  position: z.enum(['before', 'after']).optional().meta({ description: 'The side of the anchor' }),
  targetBaseId: z.string().optional().meta({ description: 'Another project of the same space to move into' }),
  additionalNodeIds: z.array(z.string()).optional().meta({ description: 'Nodes that move along' }),
});
export type IMoveBaseNodeRo = z.infer<typeof moveBaseNodeRoSchema>;

export const MoveBaseNodeRoute = registerRoute({
  method: 'put',
  path: MOVE_BASE_NODE,
  title: 'Move project node',
  description:
    'Move or reorder a node within a project hierarchy, or move it into another project of the same space via targetBaseId.',
  request: { params: baseNodeParamsSchema, body: jsonBody(moveBaseNodeRoSchema) },
  responses: { 200: jsonResponse('Updated node info', baseNodeVoSchema) },
  tags: ['base node'],
});

export const moveBaseNode = async (baseId: string, nodeId: string, body: IMoveBaseNodeRo) =>
  apiClient.put<IBaseNodeVo>(urlBuilder(MOVE_BASE_NODE, { baseId, nodeId }), body);
