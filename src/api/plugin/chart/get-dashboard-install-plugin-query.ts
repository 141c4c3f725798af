import { z } from 'zod';

import { cellFormatQuerySchema, chartParamsSchema } from './chart-query';
import { apiClient } from '../../api-client';
import { baseQuerySchemaVo, type IBaseQueryVo } from '../../base/query/base-query-result';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_DASHBOARD_INSTALL_PLUGIN_QUERY = '/plugin/chart/{pluginInstallId}/dashboard/{positionId}/query';

export const getDashboardInstallPluginQueryRoSchema = z.object({
  baseId: z.string(),
  cellFormat: cellFormatQuerySchema,
});
export type IGetDashboardInstallPluginQueryRo = z.infer<typeof getDashboardInstallPluginQueryRoSchema>;

export const GetDashboardInstallPluginQueryRoute = registerRoute({
  method: 'get',
  path: GET_DASHBOARD_INSTALL_PLUGIN_QUERY,
  description: 'Get a dashboard install plugin query by id',
  request: { params: chartParamsSchema, query: getDashboardInstallPluginQueryRoSchema },
  responses: { 200: jsonResponse('Returns data about the dashboard install plugin query.', baseQuerySchemaVo) },
  tags: ['plugin', 'chart', 'dashboard'],
});

export const getDashboardInstallPluginQuery = async (
  pluginInstallId: string,
  positionId: string,
  query: IGetDashboardInstallPluginQueryRo,
) =>
  apiClient.get<IBaseQueryVo>(urlBuilder(GET_DASHBOARD_INSTALL_PLUGIN_QUERY, { pluginInstallId, positionId }), {
    params: query,
  });
