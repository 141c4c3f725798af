import { z } from 'zod';

import { apiClient } from '../api-client';
import { pluginInstallStorageSchema } from '../dashboard/plugin-install';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelPluginParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_PLUGIN_GET = '/table/{tableId}/plugin-panel/{pluginPanelId}/plugin/{pluginInstallId}';

export const pluginPanelPluginGetRoSchema = pluginPanelPluginParamsSchema;
export type IPluginPanelPluginGetRo = z.infer<typeof pluginPanelPluginGetRoSchema>;

export const pluginPanelPluginGetVoSchema = z.object({
  baseId: z.string(),
  name: z.string(),
  tableId: z.string(),
  pluginId: z.string(),
  pluginInstallId: z.string(),
  storage: pluginInstallStorageSchema.optional(),
});
export type IPluginPanelPluginGetVo = z.infer<typeof pluginPanelPluginGetVoSchema>;

export const pluginPanelPluginGetRoute = registerRoute({
  method: 'get',
  path: PLUGIN_PANEL_PLUGIN_GET,
  description: 'Get a plugin in plugin panel',
  request: { params: pluginPanelPluginGetRoSchema },
  responses: { 200: jsonResponse('The installed plugin', pluginPanelPluginGetVoSchema) },
  tags: ['plugin-panel'],
});

export const getPluginPanelPlugin = async (tableId: string, pluginPanelId: string, pluginInstallId: string) =>
  apiClient.get<IPluginPanelPluginGetVo>(
    urlBuilder(PLUGIN_PANEL_PLUGIN_GET, { tableId, pluginPanelId, pluginInstallId }),
  );
