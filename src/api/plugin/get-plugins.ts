import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { getPluginVoSchema } from './get-plugin';
import { pluginI18nSchema } from './plugin';

export const GET_PLUGINS = '/plugin';

export const getPluginsVoSchema = z.array(
  getPluginVoSchema.omit({ secret: true, config: true }).extend({ i18n: pluginI18nSchema }),
);
export type IGetPluginsVo = z.infer<typeof getPluginsVoSchema>;

export const GetPluginsRoute = registerRoute({
  method: 'get',
  path: GET_PLUGINS,
  description: 'Get plugins',
  responses: { 200: jsonResponse('Returns data about the plugins.', getPluginsVoSchema) },
  tags: ['plugin'],
});

export const getPlugins = async () => apiClient.get<IGetPluginsVo>(GET_PLUGINS);
