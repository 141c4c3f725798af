import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginBaseScopesSchema } from './plugin-base-scopes';

export const PLUGIN_GET_TOKEN = '/plugin/{pluginId}/token';

export const pluginGetTokenRoSchema = z.object({
  baseId: z.string(),
  secret: z.string(),
  scopes: pluginBaseScopesSchema,
  authCode: z.string(),
});
export type IPluginGetTokenRo = z.infer<typeof pluginGetTokenRoSchema>;

export const pluginGetTokenVoSchema = z.object({
  accessToken: z.string(),
  refreshToken: z.string(),
  scopes: pluginBaseScopesSchema,
  expiresIn: z.number(),
  refreshExpiresIn: z.number(),
});
export type IPluginGetTokenVo = z.infer<typeof pluginGetTokenVoSchema>;

export const PluginGetTokenRoute = registerRoute({
  method: 'post',
  path: PLUGIN_GET_TOKEN,
  description: 'Get a token',
  request: { params: z.object({ pluginId: z.string() }), body: jsonBody(pluginGetTokenRoSchema) },
  responses: { 200: jsonResponse('Returns token.', pluginGetTokenVoSchema) },
  tags: ['plugin'],
});

export const pluginGetToken = async (pluginId: string, body: IPluginGetTokenRo) =>
  apiClient.post<IPluginGetTokenVo>(urlBuilder(PLUGIN_GET_TOKEN, { pluginId }), body);
