import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_NAME = '/table/{tableId}/view/{viewId}/name';

export const viewNameRoSchema = z.object({ name: z.string() });
export type IViewNameRo = z.infer<typeof viewNameRoSchema>;

export const updateViewNameRoute = registerRoute({
  method: 'put',
  path: VIEW_NAME,
  description: 'Update view name',
  request: { params: viewParamsSchema, body: jsonBody(viewNameRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewName = async (tableId: string, viewId: string, body: IViewNameRo) =>
  apiClient.put<void>(urlBuilder(VIEW_NAME, { tableId, viewId }), body);
