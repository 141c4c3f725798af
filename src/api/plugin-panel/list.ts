import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_PANEL_LIST = '/table/{tableId}/plugin-panel';

export const pluginPanelListVoSchema = z.array(z.object({ id: z.string(), name: z.string() }));
export type IPluginPanelListVo = z.infer<typeof pluginPanelListVoSchema>;

export const pluginPanelListRoute = registerRoute({
  method: 'get',
  path: PLUGIN_PANEL_LIST,
  description: 'Get all plugin panels',
  request: { params: z.object({ tableId: z.string() }) },
  responses: { 200: jsonResponse('The plugin panels of the table', pluginPanelListVoSchema) },
  tags: ['plugin-panel'],
});

export const listPluginPanels = async (tableId: string) =>
  apiClient.get<IPluginPanelListVo>(urlBuilder(PLUGIN_PANEL_LIST, { tableId }));
