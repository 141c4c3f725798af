import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IOAuthGetVo, oauthGetVoSchema } from './oauth-client';
import { oauthClientParamsSchema } from './oauth-params';

export const OAUTH_GET = '/oauth/client/{clientId}';

export const oauthGetRoSchema = oauthClientParamsSchema;
export type IOAuthGetRo = z.infer<typeof oauthGetRoSchema>;

export const oauthGetRoute = registerRoute({
  method: 'get',
  path: OAUTH_GET,
  description: 'Get the OAuth application',
  request: { params: oauthClientParamsSchema },
  responses: { 200: jsonResponse('Returns the OAuth application', oauthGetVoSchema) },
  tags: ['oauth'],
});

export const oauthGet = async (clientId: string) => apiClient.get<IOAuthGetVo>(urlBuilder(OAUTH_GET, { clientId }));
