import { z } from 'zod';

import { LastVisitResourceType } from './last-visit';
import { apiClient } from '../../api-client';
import { getBaseItemSchema } from '../../base/get-base';
import { getListSchemaVo } from '../../list-schema';
import { jsonResponse, registerRoute } from '../../route';

export const GET_USER_LAST_VISIT_LIST_BASE = '/user/last-visit/list-base';

export const userLastVisitItemBaseVoSchema = z.object({
  resourceType: z.enum(LastVisitResourceType),
  resourceId: z.string(),
  resource: getBaseItemSchema.omit({ collaboratorType: true }),
  lastVisitTime: z.string().optional(),
});
export type IUserLastVisitItemBaseVo = z.infer<typeof userLastVisitItemBaseVoSchema>;

export const userLastVisitListBaseVoSchema = getListSchemaVo(userLastVisitItemBaseVoSchema);
export type IUserLastVisitListBaseVo = z.infer<typeof userLastVisitListBaseVoSchema>;

export const GetUserLastVisitListBaseRoute = registerRoute({
  method: 'get',
  path: GET_USER_LAST_VISIT_LIST_BASE,
  description: 'List the projects that the user visited, the latest first',
  responses: { 200: jsonResponse('The visited projects', userLastVisitListBaseVoSchema) },
  tags: ['user'],
});

export const getUserLastVisitListBase = async () =>
  apiClient.get<IUserLastVisitListBaseVo>(GET_USER_LAST_VISIT_LIST_BASE);
