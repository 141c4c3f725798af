import { z } from 'zod';

import { organizationAdminVoSchema } from './organization-admin';
import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_ORGANIZATION_ADMINS = '/admin/organization/{organizationId}/admin';

export const organizationAdminsVoSchema = z.object({ users: z.array(organizationAdminVoSchema) });
export type IOrganizationAdminsVo = z.infer<typeof organizationAdminsVoSchema>;

export const GetOrganizationAdminsRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_ADMINS,
  description: 'Get organization admin users',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get organization admin users', organizationAdminsVoSchema) },
  tags: ['admin'],
});

export const getOrganizationAdminsForAdmin = async (organizationId: string) =>
  apiClient.get<IOrganizationAdminsVo>(urlBuilder(GET_ORGANIZATION_ADMINS, { organizationId }));
