import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_GET_AUTH_CODE = '/plugin/{pluginId}/authCode';

export const pluginGetAuthCodeRoSchema = z.object({ baseId: z.string() });
export type IPluginGetAuthCodeRo = z.infer<typeof pluginGetAuthCodeRoSchema>;

export const pluginGetAuthCodeRouter = registerRoute({
  method: 'post',
  path: PLUGIN_GET_AUTH_CODE,
  description: 'Get an auth code',
  request: { params: z.object({ pluginId: z.string() }), body: jsonBody(pluginGetAuthCodeRoSchema) },
  responses: { 201: jsonResponse('Returns auth code.', z.object({ code: z.string() })) },
  tags: ['plugin'],
});

export const pluginGetAuthCode = async (pluginId: string, baseId: string) =>
  apiClient.post<{ code: string }>(urlBuilder(PLUGIN_GET_AUTH_CODE, { pluginId }), { baseId });
