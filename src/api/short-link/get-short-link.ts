import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IShortLinkVo, shortLinkVoSchema } from './create-short-link';

export const GET_SHORT_LINK = '/short-link/{code}';

export const GetShortLinkRoute = registerRoute({
  method: 'get',
  path: GET_SHORT_LINK,
  summary: 'Resolve a short link',
  description: 'Resolve a short link code to its target path',
  request: { params: z.object({ code: z.string() }) },
  responses: { 200: jsonResponse('Successfully resolved short link.', shortLinkVoSchema) },
  tags: ['short-link'],
});

export const getShortLink = async (code: string) => apiClient.get<IShortLinkVo>(urlBuilder(GET_SHORT_LINK, { code }));
