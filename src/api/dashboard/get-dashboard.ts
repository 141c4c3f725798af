import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';
import { dashboardLayoutSchema, dashboardPluginItemSchema } from './plugin-install';

export const GET_DASHBOARD = '/base/{baseId}/dashboard/{id}';

export const getDashboardVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  layout: dashboardLayoutSchema.optional(),
  pluginMap: z.record(z.string(), dashboardPluginItemSchema).optional(),
});
export type IGetDashboardVo = z.infer<typeof getDashboardVoSchema>;

export const GetDashboardRoute = registerRoute({
  method: 'get',
  path: GET_DASHBOARD,
  title: 'Get project dashboard 1',
  description: 'Retrieve a dashboard with its layout and plugins.',
  request: { params: dashboardByIdParamsSchema },
  responses: { 200: jsonResponse('The dashboard', getDashboardVoSchema) },
  tags: ['dashboard'],
});

export const getDashboard = async (baseId: string, id: string) =>
  apiClient.get<IGetDashboardVo>(urlBuilder(GET_DASHBOARD, { baseId, id }));
