import { z } from 'zod';

import { apiClient } from '../api-client';
import { pluginInstallStorageSchema } from '../dashboard/plugin-install';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_GET_STORAGE = '/table/{tableId}/plugin-context-menu/{pluginInstallId}/storage';

export const pluginContextMenuGetStorageVoSchema = z.object({
  name: z.string(),
  tableId: z.string(),
  pluginId: z.string(),
  pluginInstallId: z.string(),
  storage: pluginInstallStorageSchema,
});
export type IPluginContextMenuGetStorageVo = z.infer<typeof pluginContextMenuGetStorageVoSchema>;

export const pluginContextMenuGetStorageRoute = registerRoute({
  method: 'get',
  path: PLUGIN_CONTEXT_MENU_GET_STORAGE,
  request: { params: contextMenuPluginParamsSchema },
  responses: {
    200: jsonResponse('Plugin context menu storage retrieved successfully.', pluginContextMenuGetStorageVoSchema),
  },
  tags: ['plugin-context-menu'],
});

export const getPluginContextMenuStorage = async (tableId: string, pluginInstallId: string) =>
  apiClient.get<IPluginContextMenuGetStorageVo>(
    urlBuilder(PLUGIN_CONTEXT_MENU_GET_STORAGE, { tableId, pluginInstallId }),
  );
