import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_TEMPLATE_PERMALINK = '/template/permalink/{identifier}';

export const templatePermalinkVoSchema = z.object({ redirectUrl: z.string() });
export type ITemplatePermalinkVo = z.infer<typeof templatePermalinkVoSchema>;

export const GetTemplatePermalinkRoute = registerRoute({
  method: 'get',
  path: GET_TEMPLATE_PERMALINK,
  summary: 'Get template permalink redirect URL',
  description: 'Get template redirect URL for permalink',
  request: { params: z.object({ identifier: z.string() }) },
  responses: { 200: jsonResponse('Successfully resolved template permalink.', templatePermalinkVoSchema) },
  tags: ['template'],
});

export const getTemplatePermalink = async (identifier: string) =>
  apiClient.get<ITemplatePermalinkVo>(urlBuilder(GET_TEMPLATE_PERMALINK, { identifier }));
