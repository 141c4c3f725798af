import { z } from 'zod';

import { apiClient } from '../api-client';
import { pluginInstallStorageSchema } from '../dashboard/plugin-install';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const GET_VIEW_INSTALL_PLUGIN = '/table/{tableId}/view/{viewId}/plugin';

export const getViewInstallPluginVoSchema = z.object({
  pluginId: z.string(),
  pluginInstallId: z.string(),
  baseId: z.string(),
  name: z.string(),
  url: z.string().optional(),
  storage: pluginInstallStorageSchema.optional(),
});
export type IGetViewInstallPluginVo = z.infer<typeof getViewInstallPluginVoSchema>;

export const GetViewInstallPluginRoute = registerRoute({
  method: 'get',
  path: GET_VIEW_INSTALL_PLUGIN,
  description: 'Get a view install plugin by id',
  request: { params: viewParamsSchema },
  responses: { 200: jsonResponse('Returns data about the view install plugin.', getViewInstallPluginVoSchema) },
  tags: ['view'],
});

export const getViewInstallPlugin = async (tableId: string, viewId: string) =>
  apiClient.get<IGetViewInstallPluginVo>(urlBuilder(GET_VIEW_INSTALL_PLUGIN, { tableId, viewId }));
