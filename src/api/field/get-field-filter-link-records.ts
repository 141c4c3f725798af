import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';
import { filterLinkRecordsVoSchema } from '../view/filter-link-records';

export const GET_FIELD_FILTER_LINK_RECORDS = '/table/{tableId}/field/{fieldId}/filter-link-records';

export const getFieldFilterLinkRecordsVoSchema = filterLinkRecordsVoSchema;
export type IGetFieldFilterLinkRecordsVo = z.infer<typeof getFieldFilterLinkRecordsVoSchema>;

export const GetFieldFilterLinkRecordsRoute = registerRoute({
  method: 'get',
  path: GET_FIELD_FILTER_LINK_RECORDS,
  summary: 'Get linked records for filter',
  description: 'Retrieve associated records that match the view filter configuration for a linked field',
  request: { params: fieldParamsSchema },
  responses: {
    200: jsonResponse('Returns the link field to filter the configured records.', getFieldFilterLinkRecordsVoSchema),
  },
  tags: ['field'],
});

export const getFieldFilterLinkRecords = async (tableId: string, fieldId: string) =>
  apiClient.get<IGetFieldFilterLinkRecordsVo>(urlBuilder(GET_FIELD_FILTER_LINK_RECORDS, { tableId, fieldId }));
