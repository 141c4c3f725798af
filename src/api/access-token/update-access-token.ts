import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { accessTokenItemSchema, accessTokenScopesSchema } from './access-token';

export const UPDATE_ACCESS_TOKEN = '/access-token/{id}';

export const updateAccessTokenRoSchema = z.object({
  name: z.string(),
  description: z.string().optional(),
  scopes: accessTokenScopesSchema,
  spaceIds: z.array(z.string()).nullish(),
  baseIds: z.array(z.string()).nullish(),
  hasFullAccess: z.boolean().optional(),
});
export type IUpdateAccessTokenRo = z.infer<typeof updateAccessTokenRoSchema>;

export const updateAccessTokenVoSchema = accessTokenItemSchema.omit({
  expiredTime: true,
  createdTime: true,
  lastUsedTime: true,
});
export type IUpdateAccessTokenVo = z.infer<typeof updateAccessTokenVoSchema>;

export const updateAccessTokenRoute = registerRoute({
  method: 'put',
  path: UPDATE_ACCESS_TOKEN,
  description: 'Update access token',
  request: { params: z.object({ id: z.string() }), body: jsonBody(updateAccessTokenRoSchema) },
  responses: { 200: jsonResponse('Returns access token.', updateAccessTokenVoSchema) },
  tags: ['access-token'],
});

export const updateAccessToken = async (id: string, body: IUpdateAccessTokenRo) =>
  apiClient.put<IUpdateAccessTokenVo>(urlBuilder(UPDATE_ACCESS_TOKEN, { id }), body);
