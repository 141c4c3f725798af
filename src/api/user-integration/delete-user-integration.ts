import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_USER_INTEGRATION = '/user-integrations/{integrationId}';

export const deleteUserIntegrationSchema = z.object({ integrationId: z.string() });

export const deleteUserIntegrationRoute = registerRoute({
  method: 'delete',
  path: DELETE_USER_INTEGRATION,
  description: 'Delete user integration',
  request: { params: deleteUserIntegrationSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['user-integration'],
});

export const deleteUserIntegration = async (integrationId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_USER_INTEGRATION, { integrationId }));
