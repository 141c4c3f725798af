import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_DASHBOARD_LIST = '/base/{baseId}/dashboard';

export const getDashboardListVoSchema = z.array(z.object({ id: z.string(), name: z.string() }));
export type IGetDashboardListVo = z.infer<typeof getDashboardListVoSchema>;

export const GetDashboardListRoute = registerRoute({
  method: 'get',
  path: GET_DASHBOARD_LIST,
  title: 'Get project dashboard',
  description: 'List the dashboards of a project.',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('The dashboards of the project', getDashboardListVoSchema) },
  tags: ['dashboard'],
});

export const getDashboardList = async (baseId: string) =>
  apiClient.get<IGetDashboardListVo>(urlBuilder(GET_DASHBOARD_LIST, { baseId }));
