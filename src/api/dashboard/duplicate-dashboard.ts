import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';

export const DUPLICATE_DASHBOARD = '/base/{baseId}/dashboard/{id}/duplicate';

export const duplicateDashboardRoSchema = z.object({ name: z.string().optional() });
export type IDuplicateDashboardRo = z.infer<typeof duplicateDashboardRoSchema>;

export const duplicateDashboardRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_DASHBOARD,
  summary: 'Duplicate a dashboard',
  description: 'Duplicate a dashboard',
  request: { params: dashboardByIdParamsSchema },
  responses: {
    200: jsonResponse('Returns the duplicated dashboard info.', z.object({ id: z.string(), name: z.string() })),
  },
  tags: ['dashboard'],
});

export const duplicateDashboard = async (baseId: string, id: string, body?: IDuplicateDashboardRo) =>
  apiClient.post<{ id: string; name: string }>(urlBuilder(DUPLICATE_DASHBOARD, { baseId, id }), body);
