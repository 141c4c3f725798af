import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareVoSchema, type IBaseShareVo } from './base-share';

export const GET_BASE_SHARE_BY_NODE_ID = '/base/{baseId}/share/node/{nodeId}';

export const baseShareByNodeIdVoSchema = baseShareVoSchema;
export type IBaseShareByNodeIdVo = IBaseShareVo;

export const GetBaseShareByNodeIdRoute = registerRoute({
  method: 'get',
  path: GET_BASE_SHARE_BY_NODE_ID,
  title: 'Get project share by node',
  description: 'Retrieve the share link settings for a node in a project.',
  request: { params: z.object({ baseId: z.string(), nodeId: z.string() }) },
  responses: { 200: jsonResponse('Returns the project share for the specified node', baseShareByNodeIdVoSchema) },
  tags: ['base-share'],
});

export const getBaseShareByNodeId = async (baseId: string, nodeId: string) =>
  apiClient.get<IBaseShareByNodeIdVo>(urlBuilder(GET_BASE_SHARE_BY_NODE_ID, { baseId, nodeId }));
