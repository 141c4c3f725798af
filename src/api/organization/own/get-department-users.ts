import { z } from 'zod';

import { getDepartmentVoSchema, includeChildrenDepartmentSchema } from './get-department-list';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_DEPARTMENT_USER = '/organization/department-user';

export const getDepartmentUserRoSchema = z.object({
  departmentId: z.string().optional(),
  includeChildrenDepartment: includeChildrenDepartmentSchema,
  skip: z.coerce.number<number>().min(0).optional().meta({ example: 0 }),
  take: z.coerce.number<number>().min(1).optional().meta({ example: 50 }),
  search: z.string().optional(),
});
export type IGetDepartmentUserRo = z.input<typeof getDepartmentUserRoSchema>;

export const getDepartmentUserItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().optional(),
  departments: z.array(getDepartmentVoSchema.pick({ id: true, name: true, path: true, pathName: true })).optional(),
});
export type IGetDepartmentUserItem = z.infer<typeof getDepartmentUserItemSchema>;

export const getDepartmentUserVoSchema = z.object({
  users: z.array(getDepartmentUserItemSchema),
  total: z.number().meta({ description: 'Users of all pages' }),
});
export type IGetDepartmentUserVo = z.infer<typeof getDepartmentUserVoSchema>;

export const getDepartmentUsersRoute = registerRoute({
  method: 'get',
  path: GET_DEPARTMENT_USER,
  request: { query: getDepartmentUserRoSchema },
  responses: { 200: jsonResponse('Get department users successfully', getDepartmentUserVoSchema) },
  tags: ['organization'],
});

export const getDepartmentUsers = async (query?: IGetDepartmentUserRo) =>
  apiClient.get<IGetDepartmentUserVo>(GET_DEPARTMENT_USER, { params: query });
