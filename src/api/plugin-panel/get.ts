import { z } from 'zod';

import { apiClient } from '../api-client';
import { dashboardLayoutSchema } from '../dashboard/plugin-install';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_GET = '/table/{tableId}/plugin-panel/{pluginPanelId}';

export const pluginPanelPluginItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  positionId: z.string().meta({ description: 'The panel that holds the plugin' }),
  pluginInstallId: z.string(),
  url: z.string().optional(),
});
export type IPluginPanelPluginItem = z.infer<typeof pluginPanelPluginItemSchema>;

export const pluginPanelGetVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  layout: dashboardLayoutSchema.optional(),
  pluginMap: z.record(z.string(), pluginPanelPluginItemSchema).optional(),
});
export type IPluginPanelGetVo = z.infer<typeof pluginPanelGetVoSchema>;

export const pluginPanelGetRoute = registerRoute({
  method: 'get',
  path: PLUGIN_PANEL_GET,
  description: 'Get a plugin panel',
  request: { params: pluginPanelParamsSchema },
  responses: { 200: { description: 'The plugin panel' } },
  tags: ['plugin-panel'],
});

export const getPluginPanel = async (tableId: string, pluginPanelId: string) =>
  apiClient.get<IPluginPanelGetVo>(urlBuilder(PLUGIN_PANEL_GET, { tableId, pluginPanelId }));
