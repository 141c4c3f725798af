import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const TABLE_ORDER = '/base/{baseId}/table/{tableId}/order';

export const updateTableOrderRoute = registerRoute({
  method: 'put',
  path: TABLE_ORDER,
  summary: 'Update table order',
  description: 'Change the place of a table in the order in which the project shows its tables.',
  request: { params: baseTableParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['table'],
});

export const updateTableOrder = async (baseId: string, tableId: string, body: IUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(TABLE_ORDER, { baseId, tableId }), body);
