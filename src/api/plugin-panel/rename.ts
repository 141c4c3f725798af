import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_RENAME = '/table/{tableId}/plugin-panel/{pluginPanelId}/rename';

export const pluginPanelRenameRoSchema = z.object({ name: z.string() });
export type IPluginPanelRenameRo = z.infer<typeof pluginPanelRenameRoSchema>;

export const pluginPanelRenameVoSchema = z.object({ id: z.string(), name: z.string() });
export type IPluginPanelRenameVo = z.infer<typeof pluginPanelRenameVoSchema>;

export const pluginPanelRenameRoute = registerRoute({
  method: 'patch',
  path: PLUGIN_PANEL_RENAME,
  description: 'Rename a plugin panel',
  request: { params: pluginPanelParamsSchema, body: jsonBody(pluginPanelRenameRoSchema) },
  responses: { 200: jsonResponse('The plugin panel under its new name', pluginPanelRenameVoSchema) },
  tags: ['plugin-panel'],
});

export const renamePluginPanel = async (tableId: string, pluginPanelId: string, body: IPluginPanelRenameRo) =>
  apiClient.patch<IPluginPanelRenameVo>(urlBuilder(PLUGIN_PANEL_RENAME, { tableId, pluginPanelId }), body);
