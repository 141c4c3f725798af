import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const INCREMENT_TEMPLATE_VISIT = '/template/{templateId}/visit';

export const IncrementTemplateVisitRoute = registerRoute({
  method: 'patch',
  path: INCREMENT_TEMPLATE_VISIT,
  summary: 'Increment template visit count',
  description: 'Increment template visit count',
  request: { params: templateParamsSchema },
  responses: { 200: { description: 'Successfully incremented template visit count.' } },
  tags: ['template'],
});

export const incrementTemplateVisit = async (templateId: string) =>
  apiClient.patch<void>(urlBuilder(INCREMENT_TEMPLATE_VISIT, { templateId }));
