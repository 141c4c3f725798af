import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const VIEW_INSTALL_PLUGIN = '/table/{tableId}/view/plugin';

export const viewInstallPluginRoSchema = z.object({
  name: z.string().optional().meta({ description: 'The name of the view that the installation becomes' }),
  pluginId: z.string(),
});
export type IViewInstallPluginRo = z.infer<typeof viewInstallPluginRoSchema>;

export const viewInstallPluginVoSchema = z.object({
  pluginId: z.string(),
  pluginInstallId: z.string(),
  name: z.string(),
  viewId: z.string().meta({ description: 'The new view that carries the plugin' }),
});
export type IViewInstallPluginVo = z.infer<typeof viewInstallPluginVoSchema>;

export const ViewInstallPluginRoute = registerRoute({
  method: 'post',
  path: VIEW_INSTALL_PLUGIN,
  description: 'Install a plugin to a view',
  request: { params: tableParamsSchema, body: jsonBody(viewInstallPluginRoSchema) },
  responses: { 201: jsonResponse('Returns data about the installed plugin.', viewInstallPluginVoSchema) },
  tags: ['view'],
});

export const installViewPlugin = async (tableId: string, body: IViewInstallPluginRo) =>
  apiClient.post<IViewInstallPluginVo>(urlBuilder(VIEW_INSTALL_PLUGIN, { tableId }), body);
