import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';

export const CREATE_TEMPLATE_CATEGORY = '/template/category/create';
export const MAX_TEMPLATE_CATEGORY_COUNT = 50;

export const createTemplateCategoryRoSchema = z.object({ name: z.string() });
export type ICreateTemplateCategoryRo = z.infer<typeof createTemplateCategoryRoSchema>;

export const CreateTemplateCategoryRoute = registerRoute({
  method: 'post',
  path: CREATE_TEMPLATE_CATEGORY,
  description: 'create a template category',
  request: { body: jsonBody(createTemplateCategoryRoSchema) },
  responses: { 201: { description: 'Successfully create template category.' } },
  tags: ['template'],
});

export const createTemplateCategory = async (body: ICreateTemplateCategoryRo) =>
  apiClient.post<void>(CREATE_TEMPLATE_CATEGORY, body);
