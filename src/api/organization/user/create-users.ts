import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const CREATE_ORGANIZATION_USERS = '/organization/{organizationId}/users';

export const createUsersRoSchema = z.array(
  z.object({
    departmentId: z.string().optional(),
    id: z.string().optional(),
    email: z.string(),
    name: z.string().optional(),
    phone: z.string().optional(),
  }),
);
export type ICreateUsersRo = z.input<typeof createUsersRoSchema>;

export const createUsersVoSchema = z.array(
  z.object({ id: z.string(), email: z.string(), name: z.string(), phone: z.string().optional() }),
);
export type ICreateUsersVo = z.infer<typeof createUsersVoSchema>;

export const createUsersRoute = registerRoute({
  method: 'post',
  path: CREATE_ORGANIZATION_USERS,
  request: { params: organizationParamsSchema, body: jsonBody(createUsersRoSchema) },
  responses: { 201: jsonResponse('Create users successfully', createUsersVoSchema) },
  tags: ['organization', 'user'],
});

export const createUsers = async (organizationId: string, body: ICreateUsersRo) =>
  apiClient.post<ICreateUsersVo>(urlBuilder(CREATE_ORGANIZATION_USERS, { organizationId }), body);
