import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardParamsSchema } from './dashboard-params';

export const RENAME_DASHBOARD = '/base/{baseId}/dashboard/{dashboardId}/rename';

export const renameDashboardRoSchema = z.object({ name: z.string() });
export type IRenameDashboardRo = z.infer<typeof renameDashboardRoSchema>;

export const renameDashboardVoSchema = z.object({ id: z.string(), name: z.string() });
export type IRenameDashboardVo = z.infer<typeof renameDashboardVoSchema>;

export const RenameDashboardRoute = registerRoute({
  method: 'patch',
  path: RENAME_DASHBOARD,
  title: 'Patch project dashboard rename',
  description: 'Rename a dashboard.',
  request: { params: dashboardParamsSchema, body: jsonBody(renameDashboardRoSchema) },
  responses: { 200: jsonResponse('The dashboard under its new name', renameDashboardVoSchema) },
  tags: ['dashboard'],
});

export const renameDashboard = async (baseId: string, dashboardId: string, name: string) =>
  apiClient.patch<IRenameDashboardVo>(urlBuilder(RENAME_DASHBOARD, { baseId, dashboardId }), { name });
