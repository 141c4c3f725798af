import type { z } from 'zod';

import { aggregationRoSchema, aggregationVoSchema, type IAggregationVo } from '../aggregation/get-aggregation';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const SHARE_VIEW_AGGREGATIONS_LIST = '/share/{shareId}/view/aggregations';

export const shareViewAggregationsRoSchema = aggregationRoSchema.omit(OF_THE_VIEW);
export type IShareViewAggregationsRo = z.output<typeof shareViewAggregationsRoSchema>;

export const ShareViewAggregationsRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_AGGREGATIONS_LIST,
  description: 'Get share view aggregations',
  request: { params: shareParamsSchema, query: shareViewAggregationsRoSchema },
  responses: { 200: jsonResponse('Returns aggregations list of share view.', aggregationVoSchema) },
  tags: ['share'],
});

export const getShareViewAggregations = async (
  shareId: string,
  query: IShareViewAggregationsRo = {},
  { signal }: { signal?: AbortSignal } = {},
) =>
  apiClient.get<IAggregationVo>(urlBuilder(SHARE_VIEW_AGGREGATIONS_LIST, { shareId }), {
    params: recordQuery(query, ['filter', 'groupBy']),
    signal,
  });
