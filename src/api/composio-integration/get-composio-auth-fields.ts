import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_COMPOSIO_AUTH_FIELDS = '/user-integrations/composio/{toolkit}/auth-fields';

/** A value that the user has to enter to connect the service. */
export const composioAuthFieldSchema = z.object({
  name: z.string().meta({ description: 'The key to send the value under' }),
  displayName: z.string(),
  description: z.string(),
  required: z.boolean(),
  isSecret: z.boolean().meta({ description: 'To be masked while it is entered' }),
  defaultValue: z.string().optional(),
});
export type IComposioAuthField = z.infer<typeof composioAuthFieldSchema>;

export const composioAuthFieldsVoSchema = z.object({
  scheme: z.enum(['API_KEY', 'BEARER_TOKEN', 'BASIC']),
  fields: z.array(composioAuthFieldSchema),
});
export type IComposioAuthFieldsVo = z.infer<typeof composioAuthFieldsVoSchema>;

export const getComposioAuthFieldsRoute = registerRoute({
  method: 'get',
  path: GET_COMPOSIO_AUTH_FIELDS,
  summary: 'Fields to connect a Composio toolkit with an entered credential',
  description:
    'What the user has to enter to connect the toolkit, as Composio describes it. Only for toolkits whose `needsCredential` is true.',
  request: { params: z.object({ toolkit: z.string() }) },
  responses: { 200: jsonResponse('The fields to collect', composioAuthFieldsVoSchema) },
  tags: ['user-integration'],
});

export const getComposioAuthFields = async (toolkit: string) =>
  apiClient.get<IComposioAuthFieldsVo>(urlBuilder(GET_COMPOSIO_AUTH_FIELDS, { toolkit }));
