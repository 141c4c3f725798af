import { z } from 'zod';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { contentQueryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { aggregationRoSchema, aggregationVoSchema } from './get-aggregation';

export const GET_SELECTION_AGGREGATION = '/table/{tableId}/aggregation/selection';

const { orderBy, collapsedGroupIds } = contentQueryBaseSchema.shape;

export const selectionAggregationRoSchema = aggregationRoSchema.extend({
  orderBy,
  collapsedGroupIds,
  skip: z.coerce.number().int().min(0).default(0),
  take: z.coerce.number().int().min(1),
});
type ISelectionAggregationQuery = z.output<typeof selectionAggregationRoSchema>;
export type ISelectionAggregationRo = Partial<ISelectionAggregationQuery> & Pick<ISelectionAggregationQuery, 'take'>;

export const selectionAggregationVoSchema = aggregationVoSchema;
export type ISelectionAggregationVo = z.infer<typeof selectionAggregationVoSchema>;

export const GetSelectionAggregationRoute = registerRoute({
  method: 'get',
  path: GET_SELECTION_AGGREGATION,
  summary: 'Aggregate a contiguous row range for grid selection',
  description:
    "Takes the query of the aggregated statistics, plus skip and take. They restrict the statistics to the contiguous slice of rows from position skip up to but not including skip + take in the view's order, for a grid selection whose rows are not all loaded on the client.",
  request: { params: tableParamsSchema, query: selectionAggregationRoSchema },
  responses: { 200: jsonResponse('Aggregation result for the selected row range', selectionAggregationVoSchema) },
  tags: ['aggregation'],
});

export const getSelectionAggregation = async (
  tableId: string,
  query: ISelectionAggregationRo,
  { signal }: { signal?: AbortSignal } = {},
) =>
  apiClient.get<ISelectionAggregationVo>(urlBuilder(GET_SELECTION_AGGREGATION, { tableId }), {
    params: recordQuery(query, ['filter', 'orderBy', 'groupBy', 'collapsedGroupIds'], Boolean),
    signal,
  });
