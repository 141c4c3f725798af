import { z } from 'zod';

import { organizationAdminVoSchema } from './organization-admin';
import { apiClient } from '../../api-client';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';

export const GET_ORGANIZATION_LIST_FOR_ADMIN = '/admin/organization';

export const organizationForAdminRoSchema = z.object({ ...numberedPageQuery(10, 100), search: z.string().optional() });
export type IOrganizationForAdminRo = z.input<typeof organizationForAdminRoSchema>;

export const organizationForAdminVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  createdTime: z.string(),
  createdBy: z.string(),
  userCount: z.number(),
  spaceCount: z.number(),
  adminCount: z.number(),
  admins: z.array(organizationAdminVoSchema),
});
export type IOrganizationForAdminVo = z.infer<typeof organizationForAdminVoSchema>;

export const organizationListForAdminVoSchema = numberedPageSchema(organizationForAdminVoSchema);
export type IOrganizationListForAdminVo = z.infer<typeof organizationListForAdminVoSchema>;

export const GetOrganizationListForAdminRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_LIST_FOR_ADMIN,
  description: 'Get paginated organizations for the instance',
  request: { query: organizationForAdminRoSchema },
  responses: { 200: jsonResponse('Get paginated organizations for the instance', organizationListForAdminVoSchema) },
  tags: ['admin'],
});

export const getOrganizationListForAdmin = async (query?: IOrganizationForAdminRo) =>
  apiClient.get<IOrganizationListForAdminVo>(GET_ORGANIZATION_LIST_FOR_ADMIN, { params: query });
