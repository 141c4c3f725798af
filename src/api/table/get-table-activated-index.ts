import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type TableIndex, tableIndexTypeSchema } from './table-index';
import { baseTableParamsSchema } from './table-params';

export const TABLE_ACTIVATED_INDEX = '/base/{baseId}/table/{tableId}/activated-index';

export const TableActivatedIndexRoute = registerRoute({
  method: 'get',
  path: TABLE_ACTIVATED_INDEX,
  summary: 'Get activated index',
  description: 'Retrieve the index types that are active on the table.',
  request: { params: baseTableParamsSchema },
  responses: { 201: jsonResponse('Returns the active index types.', z.array(tableIndexTypeSchema)) },
  tags: ['table'],
});

export const getTableActivatedIndex = async (baseId: string, tableId: string) =>
  apiClient.get<TableIndex[]>(urlBuilder(TABLE_ACTIVATED_INDEX, { baseId, tableId }));
