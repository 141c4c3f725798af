import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const GET_ORGANIZATION = '/organization/{organizationId}';

export const getOrganizationVoSchema = z.object({
  name: z.string(),
  id: z.string(),
  domain: z.array(z.string()).optional(),
});
export type IGetOrganizationVo = z.infer<typeof getOrganizationVoSchema>;

export const GetOrganizationRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION,
  description: 'Get organization',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get organization', getOrganizationVoSchema) },
  tags: ['organization', 'enterprise'],
});

export const getOrganization = async (organizationId: string) =>
  apiClient.get<IGetOrganizationVo>(urlBuilder(GET_ORGANIZATION, { organizationId }));
