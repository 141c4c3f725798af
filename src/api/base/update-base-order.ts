import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const BASE_ORDER = '/base/{baseId}/order';

export const updateBaseOrderRoute = registerRoute({
  method: 'put',
  path: BASE_ORDER,
  title: 'Put project order',
  sidebarTitle: 'Update project order',
  description: 'Move a project in the order that everybody in its space shares.',
  request: { params: baseParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Project moved' } },
  tags: ['base'],
});

export const updateBaseOrder = async ({ baseId, ...body }: IUpdateOrderRo & { baseId: string }) =>
  apiClient.put<void>(urlBuilder(BASE_ORDER, { baseId }), body);
