import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { updatePluginVoSchema } from './update-plugin';

export const GET_PLUGIN = '/plugin/{pluginId}';

export const getPluginRoSchema = z.object({ pluginId: z.string() });
export type IGetPluginRo = z.infer<typeof getPluginRoSchema>;

export const getPluginVoSchema = updatePluginVoSchema.extend({ isSystem: z.boolean().optional() });
export type IGetPluginVo = z.infer<typeof getPluginVoSchema>;

export const GetPluginRoute = registerRoute({
  method: 'get',
  path: GET_PLUGIN,
  description: 'Get a plugin',
  request: { params: getPluginRoSchema },
  responses: { 200: jsonResponse('Returns data about the plugin.', getPluginVoSchema) },
  tags: ['plugin'],
});

export const getPlugin = async (pluginId: string) => apiClient.get<IGetPluginVo>(urlBuilder(GET_PLUGIN, { pluginId }));
