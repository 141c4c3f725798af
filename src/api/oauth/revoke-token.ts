import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const REVOKE_TOKEN = '/oauth/client/{clientId}/revoke-token';

export const revokeTokenRoute = registerRoute({
  method: 'post',
  path: REVOKE_TOKEN,
  request: { params: oauthClientParamsSchema },
  responses: { 200: { description: 'Revoke token successfully' } },
  tags: ['oauth'],
});

export const revokeToken = async (clientId: string) => apiClient.post<void>(urlBuilder(REVOKE_TOKEN, { clientId }));
