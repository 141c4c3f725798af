import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_DESCRIPTION = '/table/{tableId}/view/{viewId}/description';

export const viewDescriptionRoSchema = z.object({ description: z.string() });
export type IViewDescriptionRo = z.infer<typeof viewDescriptionRoSchema>;

export const updateViewDescriptionRoute = registerRoute({
  method: 'put',
  path: VIEW_DESCRIPTION,
  description: 'Update view description',
  request: { params: viewParamsSchema, body: jsonBody(viewDescriptionRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewDescription = async (tableId: string, viewId: string, body: IViewDescriptionRo) =>
  apiClient.put<void>(urlBuilder(VIEW_DESCRIPTION, { tableId, viewId }), body);
