import { departmentParamsSchema } from './department-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_DEPARTMENT = '/organization/{organizationId}/department/{departmentId}';

export const deleteDepartmentRoute = registerRoute({
  method: 'delete',
  path: DELETE_DEPARTMENT,
  request: { params: departmentParamsSchema },
  responses: { 200: { description: 'Delete department successfully' } },
  tags: ['organization', 'department'],
});

export const deleteDepartment = async (organizationId: string, departmentId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_DEPARTMENT, { organizationId, departmentId }));
