import { apiClient } from '../api-client';
import { jsonResponse, registerRoute, withRepeatedKeys } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import {
  getRecordHistoryQuerySchema,
  type IGetRecordHistoryQuery,
  type IRecordHistoryVo,
  recordHistoryVoSchema,
  serializeRecordHistoryQuery,
} from './record-history';

export const GET_RECORD_LIST_HISTORY_URL = '/table/{tableId}/record/history';

export const GetRecordListHistoryRoute = registerRoute({
  method: 'get',
  path: GET_RECORD_LIST_HISTORY_URL,
  summary: 'Get table records history',
  description:
    'Retrieve the change history of all records of a table, with the field changes and the users who made them.',
  request: { params: tableParamsSchema, query: withRepeatedKeys(getRecordHistoryQuerySchema) },
  responses: { 200: jsonResponse('Get the history list of all records in a table', recordHistoryVoSchema) },
  tags: ['record'],
});

export const getRecordListHistory = async (tableId: string, query?: IGetRecordHistoryQuery) =>
  apiClient.get<IRecordHistoryVo>(urlBuilder(GET_RECORD_LIST_HISTORY_URL, { tableId }), {
    params: query,
    paramsSerializer: serializeRecordHistoryQuery,
  });
