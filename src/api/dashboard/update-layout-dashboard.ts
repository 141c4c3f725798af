import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';
import { dashboardLayoutSchema, type IDashboardLayout } from './plugin-install';

export const UPDATE_LAYOUT_DASHBOARD = '/base/{baseId}/dashboard/{id}/layout';

export const updateLayoutDashboardRoSchema = z.object({ layout: dashboardLayoutSchema });
export type IUpdateLayoutDashboardRo = z.infer<typeof updateLayoutDashboardRoSchema>;

export const updateLayoutDashboardVoSchema = z.object({ id: z.string(), layout: dashboardLayoutSchema });
export type IUpdateLayoutDashboardVo = z.infer<typeof updateLayoutDashboardVoSchema>;

export const UpdateLayoutDashboardRoute = registerRoute({
  method: 'patch',
  path: UPDATE_LAYOUT_DASHBOARD,
  title: 'Patch project dashboard layout',
  description: 'Change where the plugins of a dashboard stand.',
  request: { params: dashboardByIdParamsSchema, body: jsonBody(updateLayoutDashboardRoSchema) },
  responses: { 200: jsonResponse('The new layout', updateLayoutDashboardVoSchema) },
  tags: ['dashboard'],
});

export const updateLayoutDashboard = async (baseId: string, id: string, layout: IDashboardLayout) =>
  apiClient.patch<IUpdateLayoutDashboardVo>(urlBuilder(UPDATE_LAYOUT_DASHBOARD, { baseId, id }), { layout });
