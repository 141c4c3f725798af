import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { accessTokenItemSchema, type IAccessTokenItem } from './access-token';

export const GET_ACCESS_TOKEN = '/access-token/{id}';

export const getAccessTokenVoSchema = accessTokenItemSchema;
export type IGetAccessTokenVo = IAccessTokenItem;

export const getAccessRoute = registerRoute({
  method: 'get',
  path: GET_ACCESS_TOKEN,
  description: 'Get access token',
  request: { params: z.object({ id: z.string() }) },
  responses: { 200: jsonResponse('Returns access token.', getAccessTokenVoSchema) },
  tags: ['access-token'],
});

export const getAccessToken = async (id: string) =>
  apiClient.get<IGetAccessTokenVo>(urlBuilder(GET_ACCESS_TOKEN, { id }));
