import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { templateCategoryIdSchema } from '../template';

export const GET_TEMPLATE_CATEGORY_LIST = '/template/category/list';

/** One category of the list. */
export const templateCategoryListVoSchema = z.object({
  id: templateCategoryIdSchema,
  name: z.string(),
  order: z.number(),
});
export type ITemplateCategoryListVo = z.infer<typeof templateCategoryListVoSchema>;

export const GetTemplateCategoryListRoute = registerRoute({
  method: 'get',
  path: GET_TEMPLATE_CATEGORY_LIST,
  description: 'get template category list',
  request: {},
  responses: { 200: { description: 'Successfully get template category list.' } },
  tags: ['template'],
});

export const getTemplateCategoryList = async () => apiClient.get<ITemplateCategoryListVo[]>(GET_TEMPLATE_CATEGORY_LIST);
