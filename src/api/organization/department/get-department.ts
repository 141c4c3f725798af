import { departmentParamsSchema } from './department-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { getDepartmentVoSchema, type IGetDepartmentVo } from '../own/get-department-list';

export const GET_DEPARTMENT = '/organization/{organizationId}/department/{departmentId}';

export const getDepartmentRoute = registerRoute({
  method: 'get',
  path: GET_DEPARTMENT,
  request: { params: departmentParamsSchema },
  responses: { 200: jsonResponse('Get department successfully', getDepartmentVoSchema) },
  tags: ['organization', 'department'],
});

export const getDepartment = async (organizationId: string, departmentId: string) =>
  apiClient.get<IGetDepartmentVo>(urlBuilder(GET_DEPARTMENT, { organizationId, departmentId }));
