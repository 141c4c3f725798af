import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { templateCategoryIdSchema } from '../template';

export const DELETE_TEMPLATE_CATEGORY = '/template/category/{templateCategoryId}';

export const DeleteTemplateCategoryRoute = registerRoute({
  method: 'delete',
  path: DELETE_TEMPLATE_CATEGORY,
  description: 'delete a template category',
  request: { params: z.object({ templateCategoryId: templateCategoryIdSchema }) },
  responses: { 201: { description: 'Successfully delete template category.' } },
  tags: ['template'],
});

export const deleteTemplateCategory = async (templateCategoryId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_TEMPLATE_CATEGORY, { templateCategoryId }));
