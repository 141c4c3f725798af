import { z } from 'zod';

import { organizationUserParamsSchema } from './organization-user-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_ORGANIZATION_USER = '/organization/{organizationId}/user/{userId}';

export const getOrganizationUserVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().optional(),
  organization: z.object({ id: z.string(), name: z.string() }),
  departments: z.array(z.object({ id: z.string(), name: z.string() })).optional(),
});
export type IGetOrganizationUserVo = z.infer<typeof getOrganizationUserVoSchema>;

export const getOrganizationUserRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_USER,
  request: { params: organizationUserParamsSchema },
  responses: { 200: jsonResponse('Get organization user', getOrganizationUserVoSchema) },
  tags: ['organization', 'enterprise'],
});

export const getOrganizationUser = async (organizationId: string, userId: string) =>
  apiClient.get<IGetOrganizationUserVo>(urlBuilder(GET_ORGANIZATION_USER, { organizationId, userId }));
