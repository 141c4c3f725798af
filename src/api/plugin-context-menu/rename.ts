import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { contextMenuPluginParamsSchema } from './context-menu-params';

export const PLUGIN_CONTEXT_MENU_RENAME = '/table/{tableId}/plugin-context-menu/{pluginInstallId}/rename';

export const pluginContextMenuRenameRoSchema = z.object({ name: z.string() });
export type IPluginContextMenuRenameRo = z.infer<typeof pluginContextMenuRenameRoSchema>;

export const pluginContextMenuRenameVoSchema = z.object({ pluginInstallId: z.string(), name: z.string() });
export type IPluginContextMenuRenameVo = z.infer<typeof pluginContextMenuRenameVoSchema>;

export const pluginContextMenuRenameRoute = registerRoute({
  method: 'patch',
  path: PLUGIN_CONTEXT_MENU_RENAME,
  description: 'Rename a plugin context menu',
  request: { params: contextMenuPluginParamsSchema, body: jsonBody(pluginContextMenuRenameRoSchema) },
  responses: { 200: { description: 'Plugin context menu renamed successfully.' } },
  tags: ['plugin-context-menu'],
});

export const renamePluginContextMenu = async (
  tableId: string,
  pluginInstallId: string,
  body: IPluginContextMenuRenameRo,
) =>
  apiClient.patch<IPluginContextMenuRenameVo>(
    urlBuilder(PLUGIN_CONTEXT_MENU_RENAME, { tableId, pluginInstallId }),
    body,
  );
