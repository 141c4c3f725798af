import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardPluginParamsSchema } from './dashboard-params';
import { type IPluginInstallStorage, pluginInstallStorageSchema } from './plugin-install';

export const DASHBOARD_PLUGIN_UPDATE_STORAGE =
  '/base/{baseId}/dashboard/{dashboardId}/plugin/{pluginInstallId}/update-storage';

export const dashboardPluginUpdateStorageRoSchema = z.object({ storage: pluginInstallStorageSchema.optional() });
export type IDashboardPluginUpdateStorageRo = z.infer<typeof dashboardPluginUpdateStorageRoSchema>;

export const dashboardPluginUpdateStorageVoSchema = dashboardPluginParamsSchema.extend({
  storage: pluginInstallStorageSchema.optional(),
});
export type IDashboardPluginUpdateStorageVo = z.infer<typeof dashboardPluginUpdateStorageVoSchema>;

export const DashboardPluginUpdateStorageRoute = registerRoute({
  method: 'patch',
  path: DASHBOARD_PLUGIN_UPDATE_STORAGE,
  title: 'Patch project dashboard plugin update storage',
  description: 'Replace the storage of a plugin on a dashboard.',
  request: { params: dashboardPluginParamsSchema, body: jsonBody(dashboardPluginUpdateStorageRoSchema) },
  responses: { 200: jsonResponse('The new storage', dashboardPluginUpdateStorageVoSchema) },
  tags: ['dashboard'],
});

export const updateDashboardPluginStorage = async (
  baseId: string,
  dashboardId: string,
  pluginInstallId: string,
  storage?: IPluginInstallStorage,
) =>
  apiClient.patch<IDashboardPluginUpdateStorageVo>(
    urlBuilder(DASHBOARD_PLUGIN_UPDATE_STORAGE, { baseId, dashboardId, pluginInstallId }),
    { storage },
  );
