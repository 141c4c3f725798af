import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const BASE_PERSONAL_ORDER = '/base/{baseId}/personal-order';

export const updateBasePersonalOrderRoute = registerRoute({
  method: 'put',
  path: BASE_PERSONAL_ORDER,
  title: 'Update personal project order',
  description:
    "Move a project in the caller's own order of its space. Until the first move that order is by last visit; the " +
    'first move fixes it as the caller sees it then.',
  request: { params: baseParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Project moved' } },
  tags: ['base'],
});

export const updateBasePersonalOrder = async ({ baseId, ...body }: IUpdateOrderRo & { baseId: string }) =>
  apiClient.put<void>(urlBuilder(BASE_PERSONAL_ORDER, { baseId }), body);
