import { authenticationParamsSchema } from './authentication-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_AUTHENTICATION = '/enterprise/{organizationId}/authentication/{id}';

export const deleteAuthenticationRoute = registerRoute({
  method: 'delete',
  path: DELETE_AUTHENTICATION,
  description: 'Delete a authentication',
  request: { params: authenticationParamsSchema },
  responses: { 200: { description: 'Delete a authentication' } },
  tags: ['enterprise', 'authentication'],
});

export const deleteAuthentication = async (organizationId: string, id: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_AUTHENTICATION, { organizationId, id }));
