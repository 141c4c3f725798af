import { z } from 'zod';

import { OF_THE_VIEW, shareParamsSchema } from './share-params';
import { type ISearchIndexVo, searchIndexByQueryRoSchema, searchIndexVoSchema } from '../aggregation/get-search-index';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_SHARE_VIEW_SEARCH_INDEX = '/share/{shareId}/view/search-index';

export const shareViewSearchIndexRoSchema = searchIndexByQueryRoSchema.omit(OF_THE_VIEW);
export type IShareViewSearchIndexRo = z.output<typeof shareViewSearchIndexRoSchema>;

export const GetShareViewSearchIndexRoute = registerRoute({
  method: 'get',
  path: GET_SHARE_VIEW_SEARCH_INDEX,
  description: 'Get share view record index with search query',
  request: { params: shareParamsSchema, query: shareViewSearchIndexRoSchema },
  responses: { 200: jsonResponse('share view record index with search query', searchIndexVoSchema) },
  tags: ['share'],
});

export const getShareViewSearchIndex = async (shareId: string, query?: IShareViewSearchIndexRo) =>
  apiClient.get<ISearchIndexVo>(urlBuilder(GET_SHARE_VIEW_SEARCH_INDEX, { shareId }), {
    params: query && recordQuery(query, ['filter', 'orderBy', 'groupBy']),
  });
