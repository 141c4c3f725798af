import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardPluginParamsSchema } from './dashboard-params';
import { pluginInstallStorageSchema } from './plugin-install';

export const GET_DASHBOARD_INSTALL_PLUGIN = '/base/{baseId}/dashboard/{dashboardId}/plugin/{pluginInstallId}';

export const getDashboardInstallPluginRoSchema = dashboardPluginParamsSchema;
export type IGetDashboardInstallPluginRo = z.infer<typeof getDashboardInstallPluginRoSchema>;

export const getDashboardInstallPluginVoSchema = z.object({
  pluginId: z.string(),
  pluginInstallId: z.string(),
  baseId: z.string(),
  name: z.string(),
  storage: pluginInstallStorageSchema.optional(),
});
export type IGetDashboardInstallPluginVo = z.infer<typeof getDashboardInstallPluginVoSchema>;

export const GetDashboardInstallPluginRoute = registerRoute({
  method: 'get',
  path: GET_DASHBOARD_INSTALL_PLUGIN,
  title: 'Get project dashboard plugin',
  description: 'Retrieve a plugin of a dashboard with its storage.',
  request: { params: getDashboardInstallPluginRoSchema },
  responses: { 200: jsonResponse('The installed plugin', getDashboardInstallPluginVoSchema) },
  tags: ['dashboard'],
});

export const getDashboardInstallPlugin = async (baseId: string, dashboardId: string, pluginInstallId: string) =>
  apiClient.get<IGetDashboardInstallPluginVo>(
    urlBuilder(GET_DASHBOARD_INSTALL_PLUGIN, { baseId, dashboardId, pluginInstallId }),
  );
