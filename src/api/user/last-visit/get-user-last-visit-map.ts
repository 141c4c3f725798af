import { z } from 'zod';

import { getUserLastVisitRoSchema, type IGetUserLastVisitRo } from './get-user-last-visit';
import { userLastVisitVoSchema } from './last-visit';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_USER_LAST_VISIT_MAP = '/user/last-visit/map';

export const userLastVisitMapVoSchema = z.record(z.string(), userLastVisitVoSchema);
export type IUserLastVisitMapVo = z.infer<typeof userLastVisitMapVoSchema>;

export const GetUserLastVisitMapRoute = registerRoute({
  method: 'get',
  path: GET_USER_LAST_VISIT_MAP,
  description: 'Get the last visits of all resources of a kind. For a table it is the view that the user last opened.',
  request: { query: getUserLastVisitRoSchema },
  responses: { 200: jsonResponse('The visits by the id of the resource', userLastVisitMapVoSchema) },
  tags: ['user'],
});

export const getUserLastVisitMap = async (query: IGetUserLastVisitRo) =>
  apiClient.get<IUserLastVisitMapVo>(GET_USER_LAST_VISIT_MAP, { params: query });
