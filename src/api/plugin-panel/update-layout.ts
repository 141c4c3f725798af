import { z } from 'zod';

import { apiClient } from '../api-client';
import { dashboardLayoutSchema } from '../dashboard/plugin-install';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_UPDATE_LAYOUT = '/table/{tableId}/plugin-panel/{pluginPanelId}/layout';

export const pluginPanelUpdateLayoutRoSchema = z.object({ layout: dashboardLayoutSchema });
export type IPluginPanelUpdateLayoutRo = z.infer<typeof pluginPanelUpdateLayoutRoSchema>;

export const pluginPanelUpdateLayoutVoSchema = z.object({ id: z.string(), layout: dashboardLayoutSchema });
export type IPluginPanelUpdateLayoutVo = z.infer<typeof pluginPanelUpdateLayoutVoSchema>;

export const pluginPanelUpdateLayoutRoute = registerRoute({
  method: 'patch',
  path: PLUGIN_PANEL_UPDATE_LAYOUT,
  description: 'Update the layout of a plugin panel',
  request: { params: pluginPanelParamsSchema, body: jsonBody(pluginPanelUpdateLayoutRoSchema) },
  responses: { 200: jsonResponse('The new layout', pluginPanelUpdateLayoutVoSchema) },
  tags: ['plugin-panel'],
});

export const updatePluginPanelLayout = async (
  tableId: string,
  pluginPanelId: string,
  body: IPluginPanelUpdateLayoutRo,
) =>
  apiClient.patch<IPluginPanelUpdateLayoutVo>(urlBuilder(PLUGIN_PANEL_UPDATE_LAYOUT, { tableId, pluginPanelId }), body);
