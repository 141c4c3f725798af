import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const TABLE_NAME = '/base/{baseId}/table/{tableId}/name';

export const tableNameRoSchema = z.object({ name: z.string() });
export type ITableNameRo = z.infer<typeof tableNameRoSchema>;

export const updateTableNameRoute = registerRoute({
  method: 'put',
  path: TABLE_NAME,
  summary: 'Update table name',
  description: 'Change the display name of a table. Its name in the backend database stays.',
  request: { params: baseTableParamsSchema, body: jsonBody(tableNameRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['table'],
});

export const updateTableName = async (baseId: string, tableId: string, body: ITableNameRo) =>
  apiClient.put<void>(urlBuilder(TABLE_NAME, { baseId, tableId }), body);
