import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardPluginParamsSchema } from './dashboard-params';

export const DASHBOARD_PLUGIN_RENAME = '/base/{baseId}/dashboard/{dashboardId}/plugin/{pluginInstallId}/rename';

export const dashboardPluginRenameRoSchema = z.object({ name: z.string() });
export type IDashboardPluginRenameRo = z.infer<typeof dashboardPluginRenameRoSchema>;

export const dashboardPluginRenameVoSchema = z.object({
  id: z.string(),
  pluginInstallId: z.string(),
  name: z.string(),
});
export type IDashboardPluginRenameVo = z.infer<typeof dashboardPluginRenameVoSchema>;

export const DashboardPluginRenameRoute = registerRoute({
  method: 'patch',
  path: DASHBOARD_PLUGIN_RENAME,
  title: 'Patch project dashboard plugin rename',
  description: 'Rename a plugin on a dashboard.',
  request: { params: dashboardPluginParamsSchema, body: jsonBody(dashboardPluginRenameRoSchema) },
  responses: { 200: jsonResponse('The plugin under its new name', dashboardPluginRenameVoSchema) },
  tags: ['dashboard'],
});

export const renamePlugin = async (baseId: string, dashboardId: string, pluginInstallId: string, name: string) =>
  apiClient.patch<IDashboardPluginRenameVo>(
    urlBuilder(DASHBOARD_PLUGIN_RENAME, { baseId, dashboardId, pluginInstallId }),
    { name },
  );
