import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ITableVo, tableVoSchema } from './table';
import { baseTableParamsSchema } from './table-params';

export const GET_TABLE = '/base/{baseId}/table/{tableId}';

export const GetTableRoute = registerRoute({
  method: 'get',
  path: GET_TABLE,
  summary: 'Get table details',
  description: 'Retrieve the record of a table: its name, icon, description and place.',
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns data about a table.', tableVoSchema) },
  tags: ['table'],
});

export const getTableById = async (baseId: string, tableId: string) =>
  apiClient.get<ITableVo>(urlBuilder(GET_TABLE, { baseId, tableId }));
