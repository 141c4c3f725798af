import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_INSTALL = '/table/{tableId}/plugin-panel/{pluginPanelId}/install';

export const pluginPanelInstallRoSchema = z.object({ name: z.string().optional(), pluginId: z.string() });
export type IPluginPanelInstallRo = z.infer<typeof pluginPanelInstallRoSchema>;

export const pluginPanelInstallVoSchema = z.object({
  name: z.string(),
  pluginId: z.string(),
  pluginInstallId: z.string(),
});
export type IPluginPanelInstallVo = z.infer<typeof pluginPanelInstallVoSchema>;

export const pluginPanelInstallRoute = registerRoute({
  method: 'post',
  path: PLUGIN_PANEL_INSTALL,
  description: 'Install a plugin to a table plugin panel',
  request: { params: pluginPanelParamsSchema, body: jsonBody(pluginPanelInstallRoSchema) },
  responses: { 201: jsonResponse('The installed plugin', pluginPanelInstallVoSchema) },
  tags: ['plugin-panel'],
});

export const installPluginPanel = async (tableId: string, pluginPanelId: string, body: IPluginPanelInstallRo) =>
  apiClient.post<IPluginPanelInstallVo>(urlBuilder(PLUGIN_PANEL_INSTALL, { tableId, pluginPanelId }), body);
