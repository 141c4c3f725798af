import { z } from 'zod';

import { apiClient } from '../api-client';
import { pluginInstallStorageSchema } from '../dashboard/plugin-install';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_UPDATE_STORAGE =
  '/table/{tableId}/plugin-context-menu/{pluginInstallId}/update-storage';

export const pluginContextMenuUpdateStorageRoSchema = z.object({ storage: pluginInstallStorageSchema.optional() });
export type IPluginContextMenuUpdateStorageRo = z.infer<typeof pluginContextMenuUpdateStorageRoSchema>;

export const pluginContextMenuUpdateStorageVoSchema = contextMenuPluginParamsSchema.extend({
  storage: pluginInstallStorageSchema.optional(),
});
export type IPluginContextMenuUpdateStorageVo = z.infer<typeof pluginContextMenuUpdateStorageVoSchema>;

export const pluginContextMenuUpdateStorageRoute = registerRoute({
  method: 'put',
  path: PLUGIN_CONTEXT_MENU_UPDATE_STORAGE,
  request: { params: contextMenuPluginParamsSchema, body: jsonBody(pluginContextMenuUpdateStorageRoSchema) },
  responses: { 200: jsonResponse('Plugin context menu updated successfully.', pluginContextMenuUpdateStorageVoSchema) },
  tags: ['plugin-context-menu'],
});

export const updatePluginContextMenuStorage = async (
  tableId: string,
  pluginInstallId: string,
  body: IPluginContextMenuUpdateStorageRo,
) =>
  apiClient.put<IPluginContextMenuUpdateStorageVo>(
    urlBuilder(PLUGIN_CONTEXT_MENU_UPDATE_STORAGE, { tableId, pluginInstallId }),
    body,
  );
