import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CREATE_DASHBOARD = '/base/{baseId}/dashboard';

export const createDashboardRoSchema = z.object({ name: z.string() });
export type ICreateDashboardRo = z.infer<typeof createDashboardRoSchema>;

export const createDashboardVoSchema = z.object({ id: z.string(), name: z.string() });
export type ICreateDashboardVo = z.infer<typeof createDashboardVoSchema>;

export const CreateDashboardRoute = registerRoute({
  method: 'post',
  path: CREATE_DASHBOARD,
  title: 'Post project dashboard',
  description: 'Create a dashboard in a project.',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(createDashboardRoSchema) },
  responses: { 201: jsonResponse('The new dashboard', createDashboardVoSchema) },
  tags: ['dashboard'],
});

export const createDashboard = async (baseId: string, body: ICreateDashboardRo) =>
  apiClient.post<ICreateDashboardVo>(urlBuilder(CREATE_DASHBOARD, { baseId }), body);
