import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';
import {
  getDepartmentListRoSchema,
  getDepartmentListVoSchema,
  type IGetDepartmentListRo,
  type IGetDepartmentListVo,
} from '../own/get-department-list';

export const GET_DEPARTMENT_LIST = '/organization/{organizationId}/department';

export const getDepartmentListRoute = registerRoute({
  method: 'get',
  path: GET_DEPARTMENT_LIST,
  request: { params: organizationParamsSchema, query: getDepartmentListRoSchema },
  responses: { 200: jsonResponse('Get department list successfully', getDepartmentListVoSchema) },
  tags: ['organization', 'department'],
});

export const getDepartmentList = async (organizationId: string, query?: IGetDepartmentListRo) =>
  apiClient.get<IGetDepartmentListVo>(urlBuilder(GET_DEPARTMENT_LIST, { organizationId }), { params: query });
