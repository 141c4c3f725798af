import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const UPDATE_USER_DEPARTMENT = '/organization/{organizationId}/department-user/department';

export const updateUserDepartmentRoSchema = z.object({
  departmentIds: z.array(z.string()).optional(),
  userId: z.string(),
});
export type IUpdateUserDepartmentRo = z.input<typeof updateUserDepartmentRoSchema>;

export const updateUserDepartmentRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_DEPARTMENT,
  request: { params: organizationParamsSchema, body: jsonBody(updateUserDepartmentRoSchema) },
  responses: { 200: { description: 'Update user department successfully' } },
  tags: ['organization', 'department'],
});

export const updateUserDepartment = async (organizationId: string, body: IUpdateUserDepartmentRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_USER_DEPARTMENT, { organizationId }), body);
