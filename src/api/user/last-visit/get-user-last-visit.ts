import { z } from 'zod';

import { type IUserLastVisitVo, LastVisitResourceType, userLastVisitVoSchema } from './last-visit';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_USER_LAST_VISIT = '/user/last-visit';

export const getUserLastVisitRoSchema = z.object({
  resourceType: z.enum(LastVisitResourceType),
  parentResourceId: z
    .string()
    .meta({ description: 'Where the visit was: the space of a project, the project of a table' }),
});
export type IGetUserLastVisitRo = z.infer<typeof getUserLastVisitRoSchema>;

export const GetUserLastVisitRoute = registerRoute({
  method: 'get',
  path: GET_USER_LAST_VISIT,
  description: 'Get the resource of a kind that the user last visited',
  request: { query: getUserLastVisitRoSchema },
  responses: { 200: jsonResponse('The visit, or nothing', userLastVisitVoSchema.nullish()) },
  tags: ['user'],
});

export const getUserLastVisit = async (query: IGetUserLastVisitRo) =>
  apiClient.get<IUserLastVisitVo | null | undefined>(GET_USER_LAST_VISIT, { params: query });
