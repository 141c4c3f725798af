import { organizationUserParamsSchema } from './organization-user-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const ACTIVATE_ORGANIZATION_USER = '/organization/{organizationId}/user/{userId}/activate';

export const activateUserRoute = registerRoute({
  method: 'post',
  path: ACTIVATE_ORGANIZATION_USER,
  description: 'Activate organization user',
  request: { params: organizationUserParamsSchema },
  responses: { 200: { description: 'User activated successfully' } },
  tags: ['organization', 'enterprise'],
});

export const activateOrganizationUser = async (organizationId: string, userId: string) =>
  apiClient.post<void>(urlBuilder(ACTIVATE_ORGANIZATION_USER, { organizationId, userId }));
