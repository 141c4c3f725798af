import { z } from 'zod';

import { IdPrefix } from '@/core/id';
import { columnSchemaBase } from '@/core/views/column-meta';

import { apiClient } from '../api-client';
import { parseJsonText } from '../json-text';
import { recordQuery } from '../query-values';
import { getRecordQuerySchema } from '../record/get-record';
import { contentQueryBaseSchema } from '../record/record-query';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const EXPORT_CSV_FROM_TABLE = '/export/{tableId}';

export const exportCsvQuerySchema = contentQueryBaseSchema.pick({
  viewId: true,
  ignoreViewQuery: true,
  filter: true,
  orderBy: true,
  groupBy: true,
});

const columnOrderSchema = z.record(z.string().startsWith(IdPrefix.Field), columnSchemaBase);

export const exportCsvRoSchema = exportCsvQuerySchema.extend({
  projection: getRecordQuerySchema.shape.projection,
  columnMeta: z.preprocess(parseJsonText, columnOrderSchema).optional().meta({
    type: 'string',
    description:
      'When ignoreViewQuery is true, use this columnMeta to sort fields by order. Format: { fieldId: { order: number } }',
  }),
});
export type IExportCsvRo = z.output<typeof exportCsvRoSchema>;

export const ExportCsvFromTableRoute = registerRoute({
  method: 'get',
  path: EXPORT_CSV_FROM_TABLE,
  description: 'export csv from table',
  request: { params: z.object({ tableId: z.string() }), query: exportCsvRoSchema },
  responses: { 200: { description: 'Download successful' } },
  tags: ['export'],
});

export const exportCsvFromTable = async (tableId: string, query: IExportCsvRo = {}) =>
  apiClient.get<string>(urlBuilder(EXPORT_CSV_FROM_TABLE, { tableId }), {
    params: recordQuery(query, ['filter', 'orderBy', 'groupBy', 'columnMeta'], Boolean),
    // Without this, axios would parse a file that happens to be valid JSON, such as a single word in quotes.
    responseType: 'text',
  });
