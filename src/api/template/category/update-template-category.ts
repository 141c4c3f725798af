import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_TEMPLATE_CATEGORY = '/template/category/{templateCategoryId}';

export const updateTemplateCategoryRoSchema = z.object({ name: z.string() });
export type IUpdateTemplateCategoryRo = z.infer<typeof updateTemplateCategoryRoSchema>;

export const UpdateTemplateCategoryRoute = registerRoute({
  method: 'patch',
  path: UPDATE_TEMPLATE_CATEGORY,
  description: 'update a template category name',
  request: { params: z.object({ templateCategoryId: z.string() }), body: jsonBody(updateTemplateCategoryRoSchema) },
  responses: { 201: { description: 'Successfully update template category name.' } },
  tags: ['template'],
});

export const updateTemplateCategory = async (templateCategoryId: string, body: IUpdateTemplateCategoryRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_TEMPLATE_CATEGORY, { templateCategoryId }), body);
