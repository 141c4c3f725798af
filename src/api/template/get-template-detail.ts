import { z } from 'zod';

import { apiClient } from '../api-client';
import { withoutFalseFlags } from '../flag-query';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ITemplateVo, templateCategoryIdSchema, templateVoSchema } from './template';
import { templateParamsSchema } from './template-params';

export const GET_TEMPLATE_DETAIL = '/template/{templateId}';

export const getTemplateDetailQuerySchema = z.object({
  featured: z.coerce.boolean<boolean>().optional(),
  categoryId: templateCategoryIdSchema.optional(),
});
export type IGetTemplateDetailQuery = z.input<typeof getTemplateDetailQuerySchema>;

export const GetTemplateDetailRoute = registerRoute({
  method: 'get',
  path: GET_TEMPLATE_DETAIL,
  summary: 'get template detail by templateId',
  description: 'get template detail by templateId',
  request: { params: templateParamsSchema, query: getTemplateDetailQuerySchema },
  responses: { 201: jsonResponse('Successfully get template detail.', templateVoSchema) },
  tags: ['template'],
});

export const getTemplateDetail = async (templateId: string, query?: IGetTemplateDetailQuery) =>
  apiClient.get<ITemplateVo>(urlBuilder(GET_TEMPLATE_DETAIL, { templateId }), { params: withoutFalseFlags(query) });
