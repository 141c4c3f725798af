import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardPluginParamsSchema } from './dashboard-params';

export const DASHBOARD_REMOVE_PLUGIN = '/base/{baseId}/dashboard/{dashboardId}/plugin/{pluginInstallId}';

export const DashboardRemovePluginRoute = registerRoute({
  method: 'delete',
  path: DASHBOARD_REMOVE_PLUGIN,
  title: 'Delete project dashboard plugin',
  description: 'Remove a plugin from a dashboard.',
  request: { params: dashboardPluginParamsSchema },
  responses: { 200: { description: 'Plugin removed' } },
  tags: ['dashboard'],
});

export const removePlugin = async (baseId: string, dashboardId: string, pluginInstallId: string) =>
  apiClient.delete<void>(urlBuilder(DASHBOARD_REMOVE_PLUGIN, { baseId, dashboardId, pluginInstallId }));
