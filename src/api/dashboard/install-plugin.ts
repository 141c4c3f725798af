import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';

export const DASHBOARD_INSTALL_PLUGIN = '/base/{baseId}/dashboard/{id}/plugin';

export const dashboardInstallPluginRoSchema = z.object({ name: z.string(), pluginId: z.string() });
export type IDashboardInstallPluginRo = z.infer<typeof dashboardInstallPluginRoSchema>;

export const dashboardInstallPluginVoSchema = z.object({
  id: z.string(),
  pluginId: z.string(),
  pluginInstallId: z.string(),
  name: z.string(),
});
export type IDashboardInstallPluginVo = z.infer<typeof dashboardInstallPluginVoSchema>;

export const DashboardInstallPluginRoute = registerRoute({
  method: 'post',
  path: DASHBOARD_INSTALL_PLUGIN,
  title: 'Post project dashboard plugin',
  description: 'Install a plugin on a dashboard.',
  request: { params: dashboardByIdParamsSchema, body: jsonBody(dashboardInstallPluginRoSchema) },
  responses: { 201: jsonResponse('The installed plugin', dashboardInstallPluginVoSchema) },
  tags: ['dashboard'],
});

export const installPlugin = async (baseId: string, id: string, body: IDashboardInstallPluginRo) =>
  apiClient.post<IDashboardInstallPluginVo>(urlBuilder(DASHBOARD_INSTALL_PLUGIN, { baseId, id }), body);
