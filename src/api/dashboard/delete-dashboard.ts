import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dashboardByIdParamsSchema } from './dashboard-params';

export const DELETE_DASHBOARD = '/base/{baseId}/dashboard/{id}';

export const DeleteDashboardRoute = registerRoute({
  method: 'delete',
  path: DELETE_DASHBOARD,
  title: 'Delete project dashboard',
  description: 'Delete a dashboard with the plugins installed on it.',
  request: { params: dashboardByIdParamsSchema },
  responses: { 200: { description: 'Dashboard deleted' } },
  tags: ['dashboard'],
});

export const deleteDashboard = async (baseId: string, id: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_DASHBOARD, { baseId, id }));
