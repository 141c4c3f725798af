import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const POST_USER_INTEGRATION_TOKEN = '/user-integrations/{integrationId}/token';

export const getUserIntegrationTokenVoSchema = z.object({ accessToken: z.string() });
export type IGetUserIntegrationTokenVo = z.infer<typeof getUserIntegrationTokenVoSchema>;

export const getUserIntegrationTokenRoute = registerRoute({
  method: 'post',
  path: POST_USER_INTEGRATION_TOKEN,
  description: 'Get a valid access token for a user integration (auto-refreshes if expired)',
  request: { params: z.object({ integrationId: z.string() }) },
  responses: { 200: jsonResponse('Returns the access token', getUserIntegrationTokenVoSchema) },
  tags: ['user-integration'],
});

export const getUserIntegrationToken = async (integrationId: string) =>
  apiClient.post<IGetUserIntegrationTokenVo>(urlBuilder(POST_USER_INTEGRATION_TOKEN, { integrationId }));
