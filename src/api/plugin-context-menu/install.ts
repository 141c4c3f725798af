import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_CONTEXT_MENU_INSTALL = '/table/{tableId}/plugin-context-menu/install';

export const pluginContextMenuInstallRoSchema = z.object({ name: z.string().optional(), pluginId: z.string() });
export type IPluginContextMenuInstallRo = z.infer<typeof pluginContextMenuInstallRoSchema>;

export const pluginContextMenuInstallVoSchema = z.object({
  pluginInstallId: z.string(),
  name: z.string(),
  order: z.number(),
});
export type IPluginContextMenuInstallVo = z.infer<typeof pluginContextMenuInstallVoSchema>;

export const pluginContextMenuInstallRoute = registerRoute({
  method: 'post',
  path: PLUGIN_CONTEXT_MENU_INSTALL,
  description: 'Install a plugin context menu',
  request: { params: z.object({ tableId: z.string() }), body: jsonBody(pluginContextMenuInstallRoSchema) },
  responses: { 201: jsonResponse('Plugin context menu installed successfully.', pluginContextMenuInstallVoSchema) },
  tags: ['plugin-context-menu'],
});

export const installPluginContextMenu = async (tableId: string, body: IPluginContextMenuInstallRo) =>
  apiClient.post<IPluginContextMenuInstallVo>(urlBuilder(PLUGIN_CONTEXT_MENU_INSTALL, { tableId }), body);
