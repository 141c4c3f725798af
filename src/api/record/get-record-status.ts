import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { getRecordsParams, getRecordsRoSchema, type IGetRecordsRo } from './get-records';
import { recordParamsSchema } from './record-params';

export const GET_RECORD_STATUS_URL = '/table/{tableId}/record/{recordId}/status';

export const recordStatusVoSchema = z.object({
  isVisible: z.boolean().meta({ description: 'Whether the record is visible within the query' }),
  isDeleted: z.boolean(),
});
export type IRecordStatusVo = z.infer<typeof recordStatusVoSchema>;

export const GetRecordStatusRoute = registerRoute({
  method: 'get',
  path: GET_RECORD_STATUS_URL,
  summary: 'Get record status',
  description: 'Retrieve whether a record is visible and whether it is deleted.',
  request: { params: recordParamsSchema, query: getRecordsRoSchema },
  responses: { 200: jsonResponse('Whether the record is visible and whether it is deleted', recordStatusVoSchema) },
  tags: ['record'],
});

export const getRecordStatus = async (tableId: string, recordId: string, query: IGetRecordsRo = {}) =>
  apiClient.get<IRecordStatusVo>(urlBuilder(GET_RECORD_STATUS_URL, { tableId, recordId }), {
    params: getRecordsParams(query),
  });
