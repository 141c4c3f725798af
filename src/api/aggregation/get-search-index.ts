import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { countQuerySchema } from '../query-schema';
import { recordQuery } from '../query-values';
import { contentQueryBaseSchema, queryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_Search_INDEX = '/table/{tableId}/aggregation/search-index';

/** The number of fields that a search reads when nothing else is set. */
export const DEFAULT_MAX_SEARCH_FIELD_COUNT = Infinity;

export const searchIndexByQueryRoSchema = contentQueryBaseSchema.omit({ collapsedGroupIds: true }).extend({
  skip: z.coerce.number().optional(),
  take: countQuerySchema,
  projection: z.array(z.string().startsWith(IdPrefix.Field)).optional().meta({
    description: 'Only these fields are searched, otherwise all visible fields',
  }),
});
export type ISearchIndexByQueryRo = z.output<typeof searchIndexByQueryRoSchema>;

export const searchIndexVoSchema = z
  .array(
    z.object({
      index: z.number().meta({ description: 'The row position of the record' }),
      fieldId: z.string(),
      recordId: z.string(),
    }),
  )
  .nullable();
export type ISearchIndexVo = z.infer<typeof searchIndexVoSchema>;

export const GetSearchIndexRoute = registerRoute({
  method: 'get',
  path: GET_Search_INDEX,
  summary: 'Get record indices for search',
  description: 'Retrieve the row positions and record ids of the records that match the search.',
  request: { params: tableParamsSchema, query: queryBaseSchema },
  responses: { 200: jsonResponse('record index with search query', searchIndexVoSchema) },
  tags: ['aggregation'],
});

export const getSearchIndex = async (tableId: string, query?: ISearchIndexByQueryRo) =>
  apiClient.get<ISearchIndexVo>(urlBuilder(GET_Search_INDEX, { tableId }), {
    params: query && recordQuery(query, ['filter', 'orderBy', 'groupBy']),
  });
