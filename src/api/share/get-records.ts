import type { z } from 'zod';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { getRecordsRoSchema, type IRecordsVo, recordsVoSchema } from '../record/get-records';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const SHARE_VIEW_RECORDS = '/share/{shareId}/view/records';

export const shareViewRecordsRoSchema = getRecordsRoSchema.omit(OF_THE_VIEW);
export type IShareViewRecordsRo = Partial<z.output<typeof shareViewRecordsRoSchema>>;

export const ShareViewRecordsRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_RECORDS,
  description: 'Get records for the share view',
  request: { params: shareParamsSchema, query: shareViewRecordsRoSchema },
  responses: { 200: jsonResponse('Records for the share view', recordsVoSchema) },
  tags: ['share'],
});

export const getShareViewRecords = async (shareId: string, query: IShareViewRecordsRo) =>
  apiClient.get<IRecordsVo>(urlBuilder(SHARE_VIEW_RECORDS, { shareId }), {
    params: recordQuery(query, ['filter', 'orderBy', 'groupBy'], Boolean),
  });
