import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { connectionVoSchema } from './connection';
import { secretVoSchema } from './secret';

export const GET_MY_CREDENTIALS = '/credential';

export const myCredentialsVoSchema = z.object({
  secrets: z.array(secretVoSchema),
  connections: z.array(connectionVoSchema),
});
export type IMyCredentialsVo = z.infer<typeof myCredentialsVoSchema>;

export const GetMyCredentialsRoute = registerRoute({
  method: 'get',
  path: GET_MY_CREDENTIALS,
  summary: 'List my credentials',
  description:
    "The caller's personal secrets and OAuth connections, each with the resources it is granted to. Values are never returned.",
  responses: { 200: jsonResponse('OK', myCredentialsVoSchema) },
  tags: ['credential'],
});

export const getMyCredentials = async () => apiClient.get<IMyCredentialsVo>(GET_MY_CREDENTIALS);
