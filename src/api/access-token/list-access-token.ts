import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { accessTokenItemSchema } from './access-token';

export const LIST_ACCESS_TOKEN = '/access-token';

export const listAccessTokenVoSchema = z.array(accessTokenItemSchema);
export type IListAccessTokenVo = z.infer<typeof listAccessTokenVoSchema>;

export const listAccessRoute = registerRoute({
  method: 'get',
  path: LIST_ACCESS_TOKEN,
  description: 'List access token',
  request: {},
  responses: { 200: jsonResponse('Returns access token.', listAccessTokenVoSchema) },
  tags: ['access-token'],
});

export const listAccessToken = async () => apiClient.get<IListAccessTokenVo>(LIST_ACCESS_TOKEN);
