import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_PANEL_CREATE = '/table/{tableId}/plugin-panel';

export const pluginPanelCreateRoSchema = z.object({ name: z.string() });
export type IPluginPanelCreateRo = z.infer<typeof pluginPanelCreateRoSchema>;

export const pluginPanelCreateVoSchema = z.object({ id: z.string(), name: z.string() });
export type IPluginPanelCreateVo = z.infer<typeof pluginPanelCreateVoSchema>;

export const pluginPanelCreateRoute = registerRoute({
  method: 'post',
  path: PLUGIN_PANEL_CREATE,
  description: 'Create a plugin panel',
  request: { params: z.object({ tableId: z.string() }), body: jsonBody(pluginPanelCreateRoSchema) },
  responses: { 201: jsonResponse('The new plugin panel', pluginPanelCreateVoSchema) },
  tags: ['plugin-panel'],
});

export const createPluginPanel = async (tableId: string, body: IPluginPanelCreateRo) =>
  apiClient.post<IPluginPanelCreateVo>(urlBuilder(PLUGIN_PANEL_CREATE, { tableId }), body);
