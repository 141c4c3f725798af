import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DISCONNECT_COMPOSIO_INTEGRATION = '/user-integrations/composio/{integrationId}';

export const disconnectComposioIntegrationRoute = registerRoute({
  method: 'delete',
  path: DISCONNECT_COMPOSIO_INTEGRATION,
  summary: 'Disconnect a Composio integration',
  description: 'Releases the authorization upstream and removes the local record.',
  request: { params: z.object({ integrationId: z.string() }) },
  responses: { 200: { description: 'Disconnected' } },
  tags: ['user-integration'],
});

export const disconnectComposioIntegration = async (integrationId: string) =>
  apiClient.delete<void>(urlBuilder(DISCONNECT_COMPOSIO_INTEGRATION, { integrationId }));
