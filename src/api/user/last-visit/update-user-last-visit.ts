import type { z } from 'zod';

import { getUserLastVisitRoSchema } from './get-user-last-visit';
import { userLastVisitVoSchema } from './last-visit';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';

export const UPDATE_USER_LAST_VISIT = '/user/last-visit';

export const updateUserLastVisitRoSchema = userLastVisitVoSchema.extend(getUserLastVisitRoSchema.shape);
export type IUpdateUserLastVisitRo = z.infer<typeof updateUserLastVisitRoSchema>;

export const UpdateUserLastVisitRoute = registerRoute({
  method: 'post',
  path: UPDATE_USER_LAST_VISIT,
  description: 'Remember that the user visits a resource',
  request: { body: jsonBody(updateUserLastVisitRoSchema) },
  responses: { 201: { description: 'Visit remembered' } },
  tags: ['user'],
});

export const updateUserLastVisit = async (body: IUpdateUserLastVisitRo) =>
  apiClient.post<void>(UPDATE_USER_LAST_VISIT, body);
