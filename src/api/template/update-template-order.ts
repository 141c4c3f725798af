import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../update-order';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const TEMPLATE_ORDER = '/template/{templateId}/order';

export const updateTemplateOrderRoute = registerRoute({
  method: 'put',
  path: TEMPLATE_ORDER,
  description: 'Update template order',
  request: { params: templateParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['template'],
});

export const updateTemplateOrder = async ({ templateId, ...body }: { templateId: string } & IUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(TEMPLATE_ORDER, { templateId }), body);
