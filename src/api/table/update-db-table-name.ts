import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const DB_TABLE_NAME = '/base/{baseId}/table/{tableId}/db-table-name';

/** A table can be renamed to a name that begins with an underscore, but not be created with one. */
export const dbTableNameRoSchema = z.object({
  dbTableName: z
    .string()
    .min(1, 'Table name cannot be empty')
    .regex(/^[a-zA-Z_]\w{0,62}$/, 'Invalid name format')
    .meta({
      description: 'The name of the table in the backend database, case sensitive and unique within the project',
    }),
});
export type IDbTableNameRo = z.infer<typeof dbTableNameRoSchema>;

export const updateDbTableNameRoute = registerRoute({
  method: 'put',
  path: DB_TABLE_NAME,
  summary: 'Update db table name',
  description: 'Rename the table in the backend database. The new name is unique within the project.',
  request: { params: baseTableParamsSchema, body: jsonBody(dbTableNameRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['table'],
});

export const updateDbTableName = async (baseId: string, tableId: string, body: IDbTableNameRo) =>
  apiClient.put<void>(urlBuilder(DB_TABLE_NAME, { baseId, tableId }), body);
