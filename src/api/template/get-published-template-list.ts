import { z } from 'zod';

import { apiClient } from '../api-client';
import { flagQuerySchema } from '../flag-query';
import { registerRoute } from '../route';
import { type ITemplateVo, templateCategoryIdSchema } from './template';
import { TemplateKind, templateKindSchema } from './template-kind';
import { templatePageQuery } from './template-page-query';

export const GET_PUBLISHED_TEMPLATE_LIST = '/template/published';

export const templateQueryRoSchema = z.object({
  featured: flagQuerySchema.meta({ default: true, example: true, description: 'Whether to get featured templates' }),
  categoryId: templateCategoryIdSchema.nullish().meta({ description: 'The template category id' }),
  ...templatePageQuery(100),
  search: z.string().optional().meta({ example: 'template', description: 'The search keyword for template name' }),
  kind: templateKindSchema.optional().meta({
    example: TemplateKind.Solution,
    description: 'Narrow the list to one kind. Omitted: every kind (rows without a kind count as templates).',
  }),
});
export type ITemplateQueryRo = z.input<typeof templateQueryRoSchema>;

export const GetPublishedTemplateListRoute = registerRoute({
  method: 'get',
  path: GET_PUBLISHED_TEMPLATE_LIST,
  description: 'get published template list',
  request: { query: templateQueryRoSchema },
  responses: { 201: { description: 'Successfully get published template list.' } },
  tags: ['template'],
});

export const getPublishedTemplateList = async (query?: ITemplateQueryRo) =>
  apiClient.get<ITemplateVo[]>(GET_PUBLISHED_TEMPLATE_LIST, { params: query });
