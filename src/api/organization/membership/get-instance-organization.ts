import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_INSTANCE_ORGANIZATION = '/instance/organization';

export const getInstanceOrganizationVoSchema = z.object({ id: z.string(), name: z.string() }).nullish();
export type IGetInstanceOrganizationVo = z.infer<typeof getInstanceOrganizationVoSchema>;

export const getInstanceOrganizationRoute = registerRoute({
  method: 'get',
  path: GET_INSTANCE_ORGANIZATION,
  description: 'Get the organization of the instance',
  responses: { 200: jsonResponse('Get instance organization successfully', getInstanceOrganizationVoSchema) },
  tags: ['organization', 'instance'],
});

export const getInstanceOrganization = async () => apiClient.get<IGetInstanceOrganizationVo>(GET_INSTANCE_ORGANIZATION);
