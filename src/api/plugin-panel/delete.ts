import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_DELETE = '/table/{tableId}/plugin-panel/{pluginPanelId}';

export const pluginPanelDeleteRoute = registerRoute({
  method: 'delete',
  path: PLUGIN_PANEL_DELETE,
  description: 'Delete a plugin panel',
  request: { params: pluginPanelParamsSchema },
  responses: { 200: { description: 'Plugin panel deleted' } },
  tags: ['plugin-panel'],
});

export const deletePluginPanel = async (tableId: string, pluginPanelId: string) =>
  apiClient.delete<void>(urlBuilder(PLUGIN_PANEL_DELETE, { tableId, pluginPanelId }));
