import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { composioToolkitListVoSchema, type IComposioToolkitListVo } from './get-composio-toolkits';

export const SYNC_COMPOSIO_CONNECTIONS = '/user-integrations/composio/sync';

export const syncComposioConnectionsRoSchema = z
  .object({
    reconnectIntegrationId: z.string().optional().meta({ description: 'The connection that was authorised again' }),
  })
  .default({});
export type ISyncComposioConnectionsRo = z.infer<typeof syncComposioConnectionsRoSchema>;

export const syncComposioConnectionsRoute = registerRoute({
  method: 'post',
  path: SYNC_COMPOSIO_CONNECTIONS,
  summary: 'Reconcile Composio connections',
  description:
    'Pull the caller connection state from Composio into user_integration. Call this after the user returns from a Connect Link. Name the connection being re-authorized to have its row follow the new account instead of a new row appearing.',
  request: { body: jsonBody(syncComposioConnectionsRoSchema) },
  responses: { 200: jsonResponse('Toolkits after reconciliation', composioToolkitListVoSchema) },
  tags: ['user-integration'],
});

export const syncComposioConnections = async (body: ISyncComposioConnectionsRo = {}) =>
  apiClient.post<IComposioToolkitListVo>(SYNC_COMPOSIO_CONNECTIONS, body);
