import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { composioToolkitListVoSchema, type IComposioToolkitListVo } from './get-composio-toolkits';

export const CONNECT_COMPOSIO_TOOLKIT = '/user-integrations/composio/{toolkit}/connect';

export const connectComposioToolkitRoSchema = z.object({
  values: z.record(z.string(), z.string()).meta({ description: 'What the user entered, by the name of its field' }),
  integrationId: z.string().optional().meta({ description: 'The connection to authorise again' }),
});
export type IConnectComposioToolkitRo = z.infer<typeof connectComposioToolkitRoSchema>;

export const connectComposioToolkitRoute = registerRoute({
  method: 'post',
  path: CONNECT_COMPOSIO_TOOLKIT,
  summary: 'Connect a Composio toolkit with an entered credential',
  description:
    'Hands the entered values to Composio, which verifies them and holds them. Orvane stores only the resulting connected-account reference. Responds with the reconciled toolkit list.',
  request: {
    params: z.object({ toolkit: z.string() }),
    body: { ...jsonBody(connectComposioToolkitRoSchema), required: true },
  },
  responses: { 200: jsonResponse('Toolkits after the connection was made', composioToolkitListVoSchema) },
  tags: ['user-integration'],
});

export const connectComposioToolkit = async (toolkit: string, body: IConnectComposioToolkitRo) =>
  apiClient.post<IComposioToolkitListVo>(urlBuilder(CONNECT_COMPOSIO_TOOLKIT, { toolkit }), body);
