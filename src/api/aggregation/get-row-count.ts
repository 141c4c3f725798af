import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { queryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_ROW_COUNT = '/table/{tableId}/aggregation/row-count';

export const rawRowCountValueSchema = z.object({ rowCount: z.number() });

export const rowCountVoSchema = rawRowCountValueSchema;
export type IRowCountVo = z.infer<typeof rowCountVoSchema>;

export const rowCountRoSchema = queryBaseSchema.extend({
  projection: z.array(z.string().startsWith(IdPrefix.Field)).optional().meta({
    description:
      'Limits the search to these fields, for example to the visible fields of a personal view. It has no effect without a search.',
  }),
});
export type IRowCountRo = z.output<typeof rowCountRoSchema>;

export const GetRowCountRoute = registerRoute({
  method: 'get',
  path: GET_ROW_COUNT,
  summary: 'Get total row count',
  description: 'Retrieve the total number of rows of a view under its filters.',
  request: { params: tableParamsSchema, query: rowCountRoSchema },
  responses: { 200: jsonResponse('Row count for the view', rowCountVoSchema) },
  tags: ['aggregation'],
});

export const getRowCount = async (
  tableId: string,
  query: IRowCountRo = {},
  { signal }: { signal?: AbortSignal } = {},
) =>
  apiClient.get<IRowCountVo>(urlBuilder(GET_ROW_COUNT, { tableId }), {
    params: recordQuery(query, ['filter']),
    signal,
  });
