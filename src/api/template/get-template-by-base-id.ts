import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ITemplateVo, templateVoSchema } from './template';

export const GET_TEMPLATE_BY_BASE_ID = '/template/by-base/{baseId}';

export const GetTemplateByBaseIdRoute = registerRoute({
  method: 'get',
  path: GET_TEMPLATE_BY_BASE_ID,
  summary: 'get template by baseId',
  description: 'get template by baseId',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('Successfully get template.', templateVoSchema.nullable()) },
  tags: ['template'],
});

/** Gives null if the base has never been published. */
export const getTemplateByBaseId = async (baseId: string) =>
  apiClient.get<ITemplateVo | null>(urlBuilder(GET_TEMPLATE_BY_BASE_ID, { baseId }));
