import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelPluginParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_PLUGIN_RENAME =
  '/table/{tableId}/plugin-panel/{pluginPanelId}/plugin/{pluginInstallId}/rename';

export const pluginPanelPluginRenameRoSchema = z.object({ name: z.string() });
export type IPluginPanelPluginRenameRo = z.infer<typeof pluginPanelPluginRenameRoSchema>;

export const pluginPanelPluginRenameVoSchema = z.object({ id: z.string(), name: z.string() });
export type IPluginPanelPluginRenameVo = z.infer<typeof pluginPanelPluginRenameVoSchema>;

export const pluginPanelPluginRenameRoute = registerRoute({
  method: 'patch',
  path: PLUGIN_PANEL_PLUGIN_RENAME,
  description: 'Rename a plugin in a plugin panel',
  request: { params: pluginPanelPluginParamsSchema, body: jsonBody(pluginPanelPluginRenameRoSchema) },
  responses: { 200: jsonResponse('The plugin under its new name', pluginPanelPluginRenameVoSchema) },
  tags: ['plugin-panel'],
});

export const renamePluginPanelPlugin = async (
  tableId: string,
  pluginPanelId: string,
  pluginInstallId: string,
  name: string,
) =>
  apiClient.patch<IPluginPanelPluginRenameVo>(
    urlBuilder(PLUGIN_PANEL_PLUGIN_RENAME, { tableId, pluginPanelId, pluginInstallId }),
    { name },
  );
