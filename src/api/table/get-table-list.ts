import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { tableVoSchema } from './table';

export const GET_TABLE_LIST = '/base/{baseId}/table';

export const tableListVoSchema = z.array(tableVoSchema).meta({ description: 'The list of tables.' });
export type ITableListVo = z.infer<typeof tableListVoSchema>;

export const GetTableListRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_LIST,
  summary: 'List tables',
  description: 'Retrieve the basic information of every table of a project.',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('The tables of the project', tableListVoSchema) },
  tags: ['table'],
});

export const getTableList = async (baseId: string) =>
  apiClient.get<ITableListVo>(urlBuilder(GET_TABLE_LIST, { baseId }));
