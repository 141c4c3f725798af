import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type ITemplateVo, templateVoSchema } from './template';
import { templatePageQuery } from './template-page-query';

export const GET_TEMPLATE_LIST = '/template';

export const templateListQueryRoSchema = z.object(templatePageQuery(300));
export type ITemplateListQueryRo = z.input<typeof templateListQueryRoSchema>;

export const GetTemplateRoute = registerRoute({
  method: 'get',
  path: GET_TEMPLATE_LIST,
  description: 'get template list',
  request: { query: templateListQueryRoSchema },
  responses: { 201: jsonResponse('Successfully get template list.', z.array(templateVoSchema)) },
  tags: ['template'],
});

export const getTemplateList = async (query?: ITemplateListQueryRo) =>
  apiClient.get<ITemplateVo[]>(GET_TEMPLATE_LIST, { params: query });
