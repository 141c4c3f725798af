import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_MOVE = '/table/{tableId}/plugin-context-menu/{pluginInstallId}/move';

export const pluginContextMenuMoveRoSchema = updateOrderRoSchema;
export type IPluginContextMenuMoveRo = IUpdateOrderRo;

export const pluginContextMenuMoveRoute = registerRoute({
  method: 'put',
  path: PLUGIN_CONTEXT_MENU_MOVE,
  request: { params: contextMenuPluginParamsSchema, body: jsonBody(pluginContextMenuMoveRoSchema) },
  responses: { 200: { description: 'Plugin context menu moved successfully.' } },
  tags: ['plugin-context-menu'],
});

export const movePluginContextMenu = async (tableId: string, pluginInstallId: string, body: IPluginContextMenuMoveRo) =>
  apiClient.put<void>(urlBuilder(PLUGIN_CONTEXT_MENU_MOVE, { tableId, pluginInstallId }), body);
