import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const OAUTH_SECRET_DELETE = '/oauth/client/{clientId}/secret/{secretId}';

export const deleteOauthSecretRoute = registerRoute({
  method: 'delete',
  path: OAUTH_SECRET_DELETE,
  description: 'Delete the OAuth secret',
  request: { params: oauthClientParamsSchema.extend({ secretId: z.string() }) },
  responses: { 200: { description: 'OAuth secret deleted' } },
  tags: ['oauth'],
});

export const deleteOAuthSecret = async (clientId: string, secretId: string) =>
  apiClient.delete<void>(urlBuilder(OAUTH_SECRET_DELETE, { clientId, secretId }));
