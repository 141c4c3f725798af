import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_ORDER = '/table/{tableId}/view/{viewId}/order';

export const updateViewOrderRoute = registerRoute({
  method: 'put',
  path: VIEW_ORDER,
  description: 'Update view order',
  request: { params: viewParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewOrder = async (tableId: string, viewId: string, body: IUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(VIEW_ORDER, { tableId, viewId }), body);
