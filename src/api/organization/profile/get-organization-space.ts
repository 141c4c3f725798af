import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const GET_ORGANIZATION_SPACE = '/organization/{organizationId}/space';

export const getOrganizationSpaceVoSchema = z.object({ spaceId: z.string(), spaceName: z.string() });
export type IGetOrganizationSpaceVo = z.infer<typeof getOrganizationSpaceVoSchema>;

export const getOrganizationSpaceRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_SPACE,
  description: 'Get organization space',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get organization space', z.array(getOrganizationSpaceVoSchema)) },
  tags: ['organization', 'enterprise'],
});

export const getOrganizationSpace = async (organizationId: string) =>
  apiClient.get<IGetOrganizationSpaceVo[]>(urlBuilder(GET_ORGANIZATION_SPACE, { organizationId }));
