import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const OAUTH_SECRET_GENERATE = '/oauth/client/{clientId}/secret';

export const generateOAuthSecretVoSchema = z.object({
  id: z.string(),
  secret: z.string(),
  maskedSecret: z.string(),
  lastUsedTime: z.string().optional(),
});
export type IGenerateOAuthSecretVo = z.infer<typeof generateOAuthSecretVoSchema>;

export const generateOAuthSecretRoute = registerRoute({
  method: 'post',
  path: OAUTH_SECRET_GENERATE,
  description: 'Generate a new OAuth secret',
  request: { params: oauthClientParamsSchema },
  responses: { 201: jsonResponse('Returns the generated OAuth secret', generateOAuthSecretVoSchema) },
  tags: ['oauth'],
});

export const generateOAuthSecret = async (clientId: string) =>
  apiClient.post<IGenerateOAuthSecretVo>(urlBuilder(OAUTH_SECRET_GENERATE, { clientId }));
