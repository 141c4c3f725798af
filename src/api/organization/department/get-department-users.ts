import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';
import {
  getDepartmentUserRoSchema,
  getDepartmentUserVoSchema,
  type IGetDepartmentUserRo,
  type IGetDepartmentUserVo,
} from '../own/get-department-users';

export const GET_DEPARTMENT_USER = '/organization/{organizationId}/department-user';

export const getDepartmentUsersRoute = registerRoute({
  method: 'get',
  path: GET_DEPARTMENT_USER,
  request: { params: organizationParamsSchema, query: getDepartmentUserRoSchema },
  responses: { 200: jsonResponse('Get department users successfully', getDepartmentUserVoSchema) },
  tags: ['organization', 'department'],
});

export const getDepartmentUsers = async (organizationId: string, query?: IGetDepartmentUserRo) =>
  apiClient.get<IGetDepartmentUserVo>(urlBuilder(GET_DEPARTMENT_USER, { organizationId }), { params: query });
