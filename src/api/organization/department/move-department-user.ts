import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const MOVE_DEPARTMENT_USER = '/organization/{organizationId}/department-user/move';

export const moveDepartmentUserRoSchema = z.object({
  departmentId: z.string(),
  toDepartmentId: z.string(),
  userIds: z.array(z.string()),
});
export type IMoveDepartmentUserRo = z.input<typeof moveDepartmentUserRoSchema>;

export const moveDepartmentUserRoute = registerRoute({
  method: 'post',
  path: MOVE_DEPARTMENT_USER,
  request: { params: organizationParamsSchema, body: jsonBody(moveDepartmentUserRoSchema) },
  responses: { 200: { description: 'Move department users successfully' } },
  tags: ['organization', 'department'],
});

export const moveDepartmentUser = async (organizationId: string, body: IMoveDepartmentUserRo) =>
  apiClient.post<void>(urlBuilder(MOVE_DEPARTMENT_USER, { organizationId }), body);
