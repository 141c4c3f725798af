import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { connectorEventToolkitSchema } from './event-type';

export const GET_COMPOSIO_EVENT_TOOLKITS = '/user-integrations/composio/events/toolkits';

export const connectorEventToolkitListVoSchema = z.object({ toolkits: z.array(connectorEventToolkitSchema) });
export type IConnectorEventToolkitListVo = z.infer<typeof connectorEventToolkitListVoSchema>;

export const getComposioEventToolkitsRoute = registerRoute({
  method: 'get',
  path: GET_COMPOSIO_EVENT_TOOLKITS,
  summary: 'List apps that can trigger on events',
  description: 'List the enabled apps that publish events.',
  responses: { 200: jsonResponse('Apps with subscribable event types', connectorEventToolkitListVoSchema) },
  tags: ['user-integration'],
});

export const getComposioEventToolkits = async () =>
  apiClient.get<IConnectorEventToolkitListVo>(GET_COMPOSIO_EVENT_TOOLKITS);
