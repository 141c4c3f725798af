import { z } from 'zod';

import { apiClient } from '../api-client';
import { type IPluginInstallStorage, pluginInstallStorageSchema } from '../dashboard/plugin-install';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelPluginParamsSchema } from './plugin-panel-params';

export const PLUGIN_PANEL_UPDATE_STORAGE =
  '/table/{tableId}/plugin-panel/{pluginPanelId}/plugin/{pluginInstallId}/update-storage';

export const pluginPanelUpdateStorageRoSchema = z.object({ storage: pluginInstallStorageSchema.optional() });
export type IPluginPanelUpdateStorageRo = z.infer<typeof pluginPanelUpdateStorageRoSchema>;

export const pluginPanelUpdateStorageVoSchema = pluginPanelPluginParamsSchema.extend({
  storage: pluginInstallStorageSchema.optional(),
});
export type IPluginPanelUpdateStorageVo = z.infer<typeof pluginPanelUpdateStorageVoSchema>;

export const pluginPanelUpdateStorageRoute = registerRoute({
  method: 'patch',
  path: PLUGIN_PANEL_UPDATE_STORAGE,
  description: 'Update storage of a plugin in a plugin panel',
  request: { params: pluginPanelPluginParamsSchema, body: jsonBody(pluginPanelUpdateStorageRoSchema) },
  responses: { 200: jsonResponse('The new storage', pluginInstallStorageSchema) },
  tags: ['plugin-panel'],
});

export const updatePluginPanelStorage = async (
  tableId: string,
  pluginPanelId: string,
  pluginInstallId: string,
  body: IPluginPanelUpdateStorageRo,
) =>
  apiClient.patch<IPluginInstallStorage>(
    urlBuilder(PLUGIN_PANEL_UPDATE_STORAGE, { tableId, pluginPanelId, pluginInstallId }),
    body,
  );
