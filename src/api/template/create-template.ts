import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { templateKindSchema } from './template-kind';

export const CREATE_TEMPLATE = '/template/create';

export const createTemplateRoSchema = z.object({
  name: z.string().optional(),
  description: z.string().optional(),
  category: z.string().optional(),
  kind: templateKindSchema.optional(),
});
export type ICreateTemplateRo = z.infer<typeof createTemplateRoSchema>;

export const CreateTemplateRoute = registerRoute({
  method: 'post',
  path: CREATE_TEMPLATE,
  description: 'create a template',
  request: { body: jsonBody(createTemplateRoSchema) },
  responses: { 201: { description: 'Successfully create template.' } },
  tags: ['template'],
});

export const createTemplate = async (body: ICreateTemplateRo) => apiClient.post<void>(CREATE_TEMPLATE, body);
