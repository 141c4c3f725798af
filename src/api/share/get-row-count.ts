import type { z } from 'zod';

import { type IRowCountVo, rowCountVoSchema } from '../aggregation/get-row-count';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { queryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const SHARE_VIEW_ROW_COUNT = '/share/{shareId}/view/row-count';

export const shareViewRowCountRoSchema = queryBaseSchema.omit(OF_THE_VIEW);
export type IShareViewRowCountRo = z.output<typeof shareViewRowCountRoSchema>;

export const ShareViewRowCountRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_ROW_COUNT,
  description: 'Get row count for the share view',
  request: { params: shareParamsSchema, query: shareViewRowCountRoSchema },
  responses: { 200: jsonResponse('Row count for the share view', rowCountVoSchema) },
  tags: ['share'],
});

export const getShareViewRowCount = async (
  shareId: string,
  query: IShareViewRowCountRo,
  { signal }: { signal?: AbortSignal } = {},
) =>
  apiClient.get<IRowCountVo>(urlBuilder(SHARE_VIEW_ROW_COUNT, { shareId }), {
    params: recordQuery(query, ['filter']),
    signal,
  });
