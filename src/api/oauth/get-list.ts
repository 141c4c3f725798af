import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const OAUTH_GET_LIST = '/oauth/client';

export const oauthGetListVoSchema = z.array(
  z.object({
    clientId: z.string(),
    name: z.string(),
    description: z.string().optional(),
    logo: z.url().optional(),
    homepage: z.url(),
  }),
);
export type IOAuthGetListVo = z.infer<typeof oauthGetListVoSchema>;

export const oauthGetListRoute = registerRoute({
  method: 'get',
  path: OAUTH_GET_LIST,
  description: 'Get the list of OAuth applications',
  responses: { 200: jsonResponse('Returns the list of OAuth applications', oauthGetListVoSchema) },
  tags: ['oauth'],
});

export const oauthGetList = async () => apiClient.get<IOAuthGetListVo>(OAUTH_GET_LIST);
