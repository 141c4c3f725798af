import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const ADD_DEPARTMENT_USER = '/organization/{organizationId}/department-user';

export const addDepartmentUserRoSchema = z.object({ departmentIds: z.array(z.string()), userIds: z.array(z.string()) });
export type IAddDepartmentUserRo = z.input<typeof addDepartmentUserRoSchema>;

export const addDepartmentUserRoute = registerRoute({
  method: 'post',
  path: ADD_DEPARTMENT_USER,
  request: { params: organizationParamsSchema, body: jsonBody(addDepartmentUserRoSchema) },
  responses: { 200: { description: 'Add department users successfully' } },
  tags: ['organization', 'department'],
});

export const addDepartmentUser = async (organizationId: string, body: IAddDepartmentUserRo) =>
  apiClient.post<void>(urlBuilder(ADD_DEPARTMENT_USER, { organizationId }), body);
