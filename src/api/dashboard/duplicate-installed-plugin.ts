import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';

export const DUPLICATE_DASHBOARD_INSTALLED_PLUGIN = '/base/{baseId}/dashboard/{id}/plugin/{installedId}/duplicate';

export const duplicateDashboardInstalledPluginRoSchema = z.object({ name: z.string().optional() });
export type IDuplicateDashboardInstalledPluginRo = z.infer<typeof duplicateDashboardInstalledPluginRoSchema>;

export const duplicateDashboardInstalledPluginRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_DASHBOARD_INSTALLED_PLUGIN,
  summary: 'Duplicate a dashboard installed plugin',
  description: 'Duplicate a dashboard installed plugin',
  request: { params: dashboardByIdParamsSchema.extend({ installedId: z.string() }) },
  responses: {
    200: jsonResponse('Returns the duplicated dashboard info.', z.object({ id: z.string(), name: z.string() })),
  },
  tags: ['dashboard'],
});

export const duplicateDashboardInstalledPlugin = async (
  baseId: string,
  id: string,
  installedId: string,
  body?: IDuplicateDashboardInstalledPluginRo,
) =>
  apiClient.post<{ id: string; name: string }>(
    urlBuilder(DUPLICATE_DASHBOARD_INSTALLED_PLUGIN, { baseId, id, installedId }),
    body,
  );
