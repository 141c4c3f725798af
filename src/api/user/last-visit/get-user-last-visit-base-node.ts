import type { z } from 'zod';

import { getUserLastVisitRoSchema } from './get-user-last-visit';
import { userLastVisitVoSchema } from './last-visit';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_USER_LAST_VISIT_BASE_NODE = '/user/last-visit/base-node';

export const getUserLastVisitBaseNodeRoSchema = getUserLastVisitRoSchema.pick({ parentResourceId: true });
export type IGetUserLastVisitBaseNodeRo = z.infer<typeof getUserLastVisitBaseNodeRoSchema>;

export const userLastVisitBaseNodeVoSchema = userLastVisitVoSchema.nullish();
export type IUserLastVisitBaseNodeVo = z.infer<typeof userLastVisitBaseNodeVoSchema>;

export const GetUserLastVisitBaseNodeRoute = registerRoute({
  method: 'get',
  path: GET_USER_LAST_VISIT_BASE_NODE,
  description: 'Get the node of a project that the user last visited',
  request: { query: getUserLastVisitBaseNodeRoSchema },
  responses: { 200: jsonResponse('The visit, or nothing', userLastVisitBaseNodeVoSchema) },
  tags: ['user'],
});

export const getUserLastVisitBaseNode = async (query: IGetUserLastVisitBaseNodeRo) =>
  apiClient.get<IUserLastVisitBaseNodeVo>(GET_USER_LAST_VISIT_BASE_NODE, { params: query });
