import { z } from 'zod';

import { cellFormatQuerySchema, chartParamsSchema } from './chart-query';
import { apiClient } from '../../api-client';
import { baseQuerySchemaVo, type IBaseQueryVo } from '../../base/query/base-query-result';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_PLUGIN_PANEL_INSTALL_PLUGIN_QUERY = '/plugin/chart/{pluginInstallId}/plugin-panel/{positionId}/query';

export const getPluginPanelInstallPluginQueryRoSchema = z.object({
  tableId: z.string(),
  cellFormat: cellFormatQuerySchema,
});
export type IGetPluginPanelInstallPluginQueryRo = z.infer<typeof getPluginPanelInstallPluginQueryRoSchema>;

export const GetPluginPanelInstallPluginQueryRoute = registerRoute({
  method: 'get',
  path: GET_PLUGIN_PANEL_INSTALL_PLUGIN_QUERY,
  description: 'Get a plugin panel install plugin query by id',
  request: { params: chartParamsSchema, query: getPluginPanelInstallPluginQueryRoSchema },
  responses: { 200: jsonResponse('Returns data about the plugin panel install plugin query.', baseQuerySchemaVo) },
  tags: ['plugin', 'chart', 'plugin-panel'],
});

export const getPluginPanelInstallPluginQuery = async (
  pluginInstallId: string,
  positionId: string,
  query: IGetPluginPanelInstallPluginQueryRo,
) =>
  apiClient.get<IBaseQueryVo>(urlBuilder(GET_PLUGIN_PANEL_INSTALL_PLUGIN_QUERY, { pluginInstallId, positionId }), {
    params: query,
  });
