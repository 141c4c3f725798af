import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { filterLinkRecordsVoSchema } from './filter-link-records';
import { viewParamsSchema } from './view-params';

export const GET_VIEW_FILTER_LINK_RECORDS = '/table/{tableId}/view/{viewId}/filter-link-records';

export const getViewFilterLinkRecordsVoSchema = filterLinkRecordsVoSchema;
export type IGetViewFilterLinkRecordsVo = z.infer<typeof getViewFilterLinkRecordsVoSchema>;

export const GetViewFilterLinkRecordsRoute = registerRoute({
  method: 'get',
  path: GET_VIEW_FILTER_LINK_RECORDS,
  description: 'Getting associated records for a view filter configuration.',
  request: { params: viewParamsSchema },
  responses: {
    200: jsonResponse('Returns the view to filter the configured records.', getViewFilterLinkRecordsVoSchema),
  },
  tags: ['view'],
});

export const getViewFilterLinkRecords = async (tableId: string, viewId: string) =>
  apiClient.get<IGetViewFilterLinkRecordsVo>(urlBuilder(GET_VIEW_FILTER_LINK_RECORDS, { tableId, viewId }));
