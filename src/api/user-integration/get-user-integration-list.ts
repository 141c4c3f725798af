import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { userIntegrationMetadataSchema } from './user-integration-metadata';
import { UserIntegrationProvider } from './user-integration-provider';

export const GET_USER_INTEGRATION_LIST = '/user-integrations';

export const getUserIntegrationListRoSchema = z.object({
  provider: z.enum(UserIntegrationProvider).optional().meta({ description: 'Filter by provider' }),
});
export type IGetUserIntegrationListRo = z.infer<typeof getUserIntegrationListRoSchema>;

export const getUserIntegrationItemVoSchema = z.object({
  id: z.string(),
  userId: z.string(),
  provider: z.enum(UserIntegrationProvider),
  name: z.string(),
  lastUsedTime: z.string().optional(),
  createdTime: z.string(),
  connectedTime: z.string().optional().meta({ description: 'When the account was last authorised' }),
  lastModifiedTime: z.string().optional(),
  hasSecret: z.boolean().meta({ description: 'Holds its authorisation: only then is the account connected' }),
  metadata: userIntegrationMetadataSchema.optional(),
});
export type IGetUserIntegrationItemVo = z.infer<typeof getUserIntegrationItemVoSchema>;

export const getUserIntegrationListSchema = z.object({ integrations: z.array(getUserIntegrationItemVoSchema) });
export type IGetUserIntegrationList = z.infer<typeof getUserIntegrationListSchema>;

export const getUserIntegrationListRoute = registerRoute({
  method: 'get',
  path: GET_USER_INTEGRATION_LIST,
  description: 'Get user integration list',
  request: { query: getUserIntegrationListRoSchema },
  responses: { 200: jsonResponse('Returns the list of user integration.', getUserIntegrationListSchema) },
  tags: ['user-integration'],
});

export const getUserIntegrationList = async (params?: IGetUserIntegrationListRo) =>
  apiClient.get<IGetUserIntegrationList>(GET_USER_INTEGRATION_LIST, { params });
