import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_CONTEXT_MENU_GET_LIST = '/table/{tableId}/plugin-context-menu';

export const pluginContextMenuGetItemSchema = z.object({
  pluginInstallId: z.string(),
  name: z.string(),
  pluginId: z.string(),
  logo: z.string(),
  order: z.number(),
});
export type IPluginContextMenuGetItem = z.infer<typeof pluginContextMenuGetItemSchema>;

export const getPluginContextMenuListRoute = registerRoute({
  method: 'get',
  path: PLUGIN_CONTEXT_MENU_GET_LIST,
  request: { params: z.object({ tableId: z.string() }) },
  responses: { 200: jsonResponse('Returns a list of plugins', z.array(pluginContextMenuGetItemSchema)) },
  tags: ['plugin-context-menu'],
});

export const getPluginContextMenuList = async (tableId: string) =>
  apiClient.get<IPluginContextMenuGetItem[]>(urlBuilder(PLUGIN_CONTEXT_MENU_GET_LIST, { tableId }));
