import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IPluginGetTokenVo, pluginGetTokenVoSchema } from './get-token';

export const PLUGIN_REFRESH_TOKEN = '/plugin/{pluginId}/refreshToken';

export const pluginRefreshTokenRoSchema = z.object({ refreshToken: z.string(), secret: z.string() });
export type IPluginRefreshTokenRo = z.infer<typeof pluginRefreshTokenRoSchema>;

export const pluginRefreshTokenVoSchema = pluginGetTokenVoSchema;
export type IPluginRefreshTokenVo = IPluginGetTokenVo;

export const PluginRefreshTokenRoute = registerRoute({
  method: 'post',
  path: PLUGIN_REFRESH_TOKEN,
  description: 'Refresh a token',
  request: { params: z.object({ pluginId: z.string() }), body: jsonBody(pluginRefreshTokenRoSchema) },
  responses: { 201: jsonResponse('Returns token.', pluginRefreshTokenVoSchema) },
  tags: ['plugin'],
});

export const pluginRefreshToken = async (pluginId: string, body: IPluginRefreshTokenRo) =>
  apiClient.post<IPluginRefreshTokenVo>(urlBuilder(PLUGIN_REFRESH_TOKEN, { pluginId }), body);
