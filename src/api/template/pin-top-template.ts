import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const PIN_TOP_TEMPLATE = '/template/{templateId}/pin-top';

export const PinTopTemplateRoute = registerRoute({
  method: 'patch',
  path: PIN_TOP_TEMPLATE,
  description: 'pin top a template',
  request: { params: templateParamsSchema },
  responses: { 201: { description: 'Successfully pin top a template.' } },
  tags: ['template'],
});

export const pinTopTemplate = async (templateId: string) =>
  apiClient.patch<void>(urlBuilder(PIN_TOP_TEMPLATE, { templateId }));
