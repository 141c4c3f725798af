import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const GET_ORGANIZATION_USERS = '/organization/{organizationId}/users';

export const getOrganizationUsersRoSchema = z.object({
  skip: z.coerce.number<number>().optional(),
  limit: z.coerce.number<number>().optional(),
  search: z.string().optional(),
});
export type IGetOrganizationUsersRo = z.input<typeof getOrganizationUsersRoSchema>;

export const getOrganizationUserItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().optional(),
  createdTime: z.string(),
  isAdmin: z.boolean().optional(),
  isExternal: z.boolean().optional(),
  deactivatedTime: z.string().optional(),
});
export type IGetOrganizationUserItem = z.infer<typeof getOrganizationUserItemSchema>;

export const getOrganizationUsersVoSchema = z.object({
  users: z.array(getOrganizationUserItemSchema),
  total: z.number(),
});
export type IGetOrganizationUsersVo = z.infer<typeof getOrganizationUsersVoSchema>;

export const getOrganizationUsersRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_USERS,
  description: 'Get organization users',
  request: { params: organizationParamsSchema, query: getOrganizationUsersRoSchema },
  responses: { 200: jsonResponse('Get organization users', getOrganizationUsersVoSchema) },
  tags: ['organization', 'enterprise'],
});

export const getOrganizationUsers = async (organizationId: string, query?: IGetOrganizationUsersRo) =>
  apiClient.get<IGetOrganizationUsersVo>(urlBuilder(GET_ORGANIZATION_USERS, { organizationId }), { params: query });
