import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const REVOKE_ACCESS = '/oauth/client/{clientId}/revoke-access';

export const revokeAccessRoute = registerRoute({
  method: 'post',
  path: REVOKE_ACCESS,
  request: { params: oauthClientParamsSchema },
  responses: { 201: { description: 'Revoke access permission successfully' } },
  tags: ['oauth'],
});

export const revokeAccess = async (clientId: string) => apiClient.post<void>(urlBuilder(REVOKE_ACCESS, { clientId }));
