import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../../update-order';
import { urlBuilder } from '../../url';

export const TEMPLATE_CATEGORY_ORDER = '/template/category/{templateCategoryId}/order';

export const updateTemplateCategoryOrderRoute = registerRoute({
  method: 'put',
  path: TEMPLATE_CATEGORY_ORDER,
  description: 'Update template category order',
  request: { params: z.object({ templateCategoryId: z.string() }), body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['template'],
});

export const updateTemplateCategoryOrder = async ({
  templateCategoryId,
  ...body
}: { templateCategoryId: string } & IUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(TEMPLATE_CATEGORY_ORDER, { templateCategoryId }), body);
