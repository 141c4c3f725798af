import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelPluginParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_REMOVE = '/table/{tableId}/plugin-panel/{pluginPanelId}/plugin/{pluginInstallId}';

export const pluginPanelRemoveRoute = registerRoute({
  method: 'delete',
  path: PLUGIN_PANEL_REMOVE,
  description: 'Remove a plugin from a plugin panel',
  request: { params: pluginPanelPluginParamsSchema },
  responses: { 200: { description: 'Plugin removed' } },
  tags: ['plugin-panel'],
});

export const removePluginPanelPlugin = async (tableId: string, pluginPanelId: string, pluginInstallId: string) =>
  apiClient.delete<void>(urlBuilder(PLUGIN_PANEL_REMOVE, { tableId, pluginPanelId, pluginInstallId }));
