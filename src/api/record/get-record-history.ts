import { apiClient } from '../api-client';
import { jsonResponse, registerRoute, withRepeatedKeys } from '../route';
import { urlBuilder } from '../url';
import {
  getRecordHistoryQuerySchema,
  type IGetRecordHistoryQuery,
  type IRecordHistoryVo,
  recordHistoryVoSchema,
  serializeRecordHistoryQuery,
} from './record-history';
import { recordParamsSchema } from './record-params';

export const GET_RECORD_HISTORY_URL = '/table/{tableId}/record/{recordId}/history';

export const GetRecordHistoryRoute = registerRoute({
  method: 'get',
  path: GET_RECORD_HISTORY_URL,
  summary: 'Get record history',
  description: 'Retrieve the change history of a record, with the field changes and the users who made them.',
  request: { params: recordParamsSchema, query: withRepeatedKeys(getRecordHistoryQuerySchema) },
  responses: { 200: jsonResponse('Get the history list for a record', recordHistoryVoSchema) },
  tags: ['record'],
});

export const getRecordHistory = async (tableId: string, recordId: string, query?: IGetRecordHistoryQuery) =>
  apiClient.get<IRecordHistoryVo>(urlBuilder(GET_RECORD_HISTORY_URL, { tableId, recordId }), {
    params: query,
    paramsSerializer: serializeRecordHistoryQuery,
  });
