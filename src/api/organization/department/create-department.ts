import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const CREATE_DEPARTMENT = '/organization/{organizationId}/department';

export const createDepartmentRoSchema = z.object({
  id: z.string().optional(),
  name: z.string(),
  parentId: z.string().optional(),
});
export type ICreateDepartmentRo = z.input<typeof createDepartmentRoSchema>;

export const createDepartmentVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  parentId: z.string().optional(),
  path: z.array(z.string()).optional(),
});
export type ICreateDepartmentVo = z.infer<typeof createDepartmentVoSchema>;

export const createDepartmentRoute = registerRoute({
  method: 'post',
  path: CREATE_DEPARTMENT,
  request: { params: organizationParamsSchema, body: jsonBody(createDepartmentRoSchema) },
  responses: { 201: jsonResponse('Create department successfully', createDepartmentVoSchema) },
  tags: ['organization', 'department'],
});

export const createDepartment = async (organizationId: string, body: ICreateDepartmentRo) =>
  apiClient.post<ICreateDepartmentVo>(urlBuilder(CREATE_DEPARTMENT, { organizationId }), body);
