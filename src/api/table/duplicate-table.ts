import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { tableFullVoSchema } from './table';
import { baseTableParamsSchema } from './table-params';

export const DUPLICATE_TABLE = '/base/{baseId}/table/{tableId}/duplicate';

export const duplicateTableRoSchema = z.object({
  name: z.string().meta({ description: 'The name of the copy' }),
  includeRecords: z.boolean(),
});
export type IDuplicateTableRo = z.infer<typeof duplicateTableRoSchema>;

const idPairs = z.record(z.string(), z.string());

export const duplicateTableVoSchema = tableFullVoSchema.omit({ records: true }).extend({
  viewMap: idPairs.meta({ description: 'Pairs the views of the table with those of the copy' }),
  fieldMap: idPairs.meta({ description: 'Pairs the fields of the table with those of the copy' }),
});
export type IDuplicateTableVo = z.infer<typeof duplicateTableVoSchema>;

export const DuplicateTableRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_TABLE,
  summary: 'Duplicate a table',
  description: 'Duplicate a table, with or without its records.',
  request: { params: baseTableParamsSchema, body: jsonBody(duplicateTableRoSchema) },
  responses: { 200: { description: 'Duplicated successfully' } },
  tags: ['table'],
});

/** Every call makes a copy, so don't repeat the call when it times out. */
export const duplicateTable = async (baseId: string, tableId: string, body: IDuplicateTableRo) =>
  apiClient.post<IDuplicateTableVo>(urlBuilder(DUPLICATE_TABLE, { baseId, tableId }), body);
