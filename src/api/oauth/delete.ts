import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const OAUTH_DELETE = '/oauth/client/{clientId}';

export const deleteOauthRoute = registerRoute({
  method: 'delete',
  path: OAUTH_DELETE,
  description: 'Delete an OAuth application',
  request: { params: oauthClientParamsSchema },
  responses: { 200: { description: 'OAuth application deleted' } },
  tags: ['oauth'],
});

export const oauthDelete = async (clientId: string) => apiClient.delete<void>(urlBuilder(OAUTH_DELETE, { clientId }));
