import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareMetaSchema } from './base-share';

export const GET_BASE_SHARE = '/share/{shareId}/base';

export const getBaseShareVoSchema = z.object({
  baseId: z.string(),
  shareMeta: baseShareMetaSchema,
  defaultUrl: z.string().optional(),
});
export type IGetBaseShareVo = z.infer<typeof getBaseShareVoSchema>;

export const GetBaseShareRoute = registerRoute({
  method: 'get',
  path: GET_BASE_SHARE,
  title: 'Get shared project',
  description: 'Retrieve shared project information using a share link ID.',
  request: { params: z.object({ shareId: z.string() }) },
  responses: { 200: jsonResponse('Returns the shared project information', getBaseShareVoSchema) },
  tags: ['base-share'],
});

export const getBaseShare = async (shareId: string) =>
  apiClient.get<IGetBaseShareVo>(urlBuilder(GET_BASE_SHARE, { shareId }));
