import type { z } from 'zod';

import { type ISearchCountVo, searchCountRoSchema, searchCountVoSchema } from '../aggregation/get-search-count';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const GET_SHARE_VIEW_SEARCH_COUNT = '/share/{shareId}/view/search-count';

export const shareViewSearchCountRoSchema = searchCountRoSchema.omit(OF_THE_VIEW);
export type IShareViewSearchCountRo = z.output<typeof shareViewSearchCountRoSchema>;

export const GetShareViewSearchCountRoute = registerRoute({
  method: 'get',
  path: GET_SHARE_VIEW_SEARCH_COUNT,
  description: 'Get share view search result count with query',
  request: { params: shareParamsSchema, query: shareViewSearchCountRoSchema },
  responses: { 200: jsonResponse('Share view Search count with query', searchCountVoSchema) },
  tags: ['share'],
});

export const getShareViewSearchCount = async (shareId: string, query: IShareViewSearchCountRo = {}) =>
  apiClient.get<ISearchCountVo>(urlBuilder(GET_SHARE_VIEW_SEARCH_COUNT, { shareId }), {
    params: recordQuery(query, ['filter']),
  });
