import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const UNPUBLISH_TEMPLATE = '/template/unpublish/{templateId}';

export const UnpublishTemplateRoute = registerRoute({
  method: 'delete',
  path: UNPUBLISH_TEMPLATE,
  description: 'unpublish a template',
  request: { params: templateParamsSchema },
  responses: { 201: { description: 'Successfully unpublish template.' } },
  tags: ['template'],
});

export const unpublishTemplate = async (templateId: string) =>
  apiClient.delete<void>(urlBuilder(UNPUBLISH_TEMPLATE, { templateId }));
