import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const REFRESH_ACCESS_TOKEN = '/access-token/{id}/refresh';

export const refreshAccessTokenRoSchema = z.object({ expiredTime: z.string() }).optional();
export type IRefreshAccessTokenRo = z.infer<typeof refreshAccessTokenRoSchema>;

export const refreshAccessTokenVoSchema = z.object({ id: z.string(), expiredTime: z.string(), token: z.string() });
export type IRefreshAccessTokenVo = z.infer<typeof refreshAccessTokenVoSchema>;

export const accessTokenRoute = registerRoute({
  method: 'post',
  path: REFRESH_ACCESS_TOKEN,
  description: 'Refresh access token',
  request: { params: z.object({ id: z.string() }), body: jsonBody(refreshAccessTokenRoSchema) },
  responses: { 201: jsonResponse('Returns access token.', refreshAccessTokenVoSchema) },
  tags: ['access-token'],
});

export const refreshAccessToken = async (id: string, body?: IRefreshAccessTokenRo) =>
  apiClient.post<IRefreshAccessTokenVo>(urlBuilder(REFRESH_ACCESS_TOKEN, { id }), body);
