import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_USER_INTEGRATION_NAME = '/user-integrations/{integrationId}/name';

export const updateUserIntegrationNameSchema = z.object({ name: z.string() });
export type IUpdateUserIntegrationName = z.infer<typeof updateUserIntegrationNameSchema>;

export const updateUserIntegrationNameRoute = registerRoute({
  method: 'put',
  path: UPDATE_USER_INTEGRATION_NAME,
  description: 'Update user integration name',
  request: { params: z.object({ integrationId: z.string() }), body: jsonBody(updateUserIntegrationNameSchema) },
  responses: { 200: { description: 'Updated successfully' } },
  tags: ['user-integration'],
});

export const updateUserIntegrationName = async (integrationId: string, name: string) =>
  apiClient.put<void>(urlBuilder(UPDATE_USER_INTEGRATION_NAME, { integrationId }), { name });
