import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { composioToolkitSchema } from './composio-toolkit';

export const GET_COMPOSIO_TOOLKITS = '/user-integrations/composio/toolkits';

export const composioToolkitListVoSchema = z.object({ toolkits: z.array(composioToolkitSchema) });
export type IComposioToolkitListVo = z.infer<typeof composioToolkitListVoSchema>;

export const getComposioToolkitsRoute = registerRoute({
  method: 'get',
  path: GET_COMPOSIO_TOOLKITS,
  summary: 'List Composio toolkits',
  description: 'List the Composio toolkits enabled on this deployment and the caller connection status for each.',
  responses: { 200: jsonResponse('Enabled toolkits and their connection status', composioToolkitListVoSchema) },
  tags: ['user-integration'],
});

export const getComposioToolkits = async () => apiClient.get<IComposioToolkitListVo>(GET_COMPOSIO_TOOLKITS);
