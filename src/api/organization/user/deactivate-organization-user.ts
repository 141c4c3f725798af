import { organizationUserParamsSchema } from './organization-user-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DEACTIVATE_ORGANIZATION_USER = '/organization/{organizationId}/user/{userId}/deactivate';

export const deactivateOrganizationUserRoute = registerRoute({
  method: 'post',
  path: DEACTIVATE_ORGANIZATION_USER,
  description: 'Deactivate organization user',
  request: { params: organizationUserParamsSchema },
  responses: { 200: { description: 'User deactivated successfully' } },
  tags: ['organization', 'enterprise'],
});

export const deactivateOrganizationUser = async (organizationId: string, userId: string) =>
  apiClient.post<void>(urlBuilder(DEACTIVATE_ORGANIZATION_USER, { organizationId, userId }));
