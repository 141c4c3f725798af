import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const DELETE_TEMPLATE = '/template/{templateId}';

export const DeleteTemplateRoute = registerRoute({
  method: 'delete',
  path: DELETE_TEMPLATE,
  description: 'delete a template',
  request: { params: templateParamsSchema },
  responses: { 201: { description: 'Successfully delete template.' } },
  tags: ['template'],
});

export const deleteTemplate = async (templateId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_TEMPLATE, { templateId }));
