import { z } from 'zod';

import { apiClient } from '../api-client';
import { pluginConfigSchema } from '../plugin/plugin';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_GET = '/table/{tableId}/plugin-context-menu/{pluginInstallId}';

export const pluginContextMenuGetVoSchema = z.object({
  name: z.string(),
  tableId: z.string(),
  pluginId: z.string(),
  pluginInstallId: z.string(),
  positionId: z.string(),
  url: z.string().optional(),
  config: pluginConfigSchema.optional(),
});
export type IPluginContextMenuGetVo = z.infer<typeof pluginContextMenuGetVoSchema>;

export const pluginContextMenuGetRoute = registerRoute({
  method: 'get',
  path: PLUGIN_CONTEXT_MENU_GET,
  request: { params: contextMenuPluginParamsSchema },
  responses: { 200: jsonResponse('Returns data about the plugin context menu.', pluginContextMenuGetVoSchema) },
  tags: ['plugin-context-menu'],
});

export const getPluginContextMenu = async (tableId: string, pluginInstallId: string) =>
  apiClient.get<IPluginContextMenuGetVo>(urlBuilder(PLUGIN_CONTEXT_MENU_GET, { tableId, pluginInstallId }));
