import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_REMOVE = '/table/{tableId}/plugin-context-menu/{pluginInstallId}';

export const pluginContextMenuRemoveRoSchema = z.object({ pluginContextMenuId: z.string() });
export type IPluginContextMenuRemoveRo = z.infer<typeof pluginContextMenuRemoveRoSchema>;

export const pluginContextMenuRemoveRoute = registerRoute({
  method: 'delete',
  path: PLUGIN_CONTEXT_MENU_REMOVE,
  description: 'Remove a plugin context menu',
  request: { params: contextMenuPluginParamsSchema },
  responses: { 200: { description: 'Plugin context menu removed successfully.' } },
  tags: ['plugin-context-menu'],
});

export const removePluginContextMenu = async (tableId: string, pluginInstallId: string) =>
  apiClient.delete<void>(urlBuilder(PLUGIN_CONTEXT_MENU_REMOVE, { tableId, pluginInstallId }));
