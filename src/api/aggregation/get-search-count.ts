import { z } from 'zod';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { queryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_Search_COUNT = '/table/{tableId}/aggregation/search-count';

export const searchCountRoSchema = queryBaseSchema.pick({
  filter: true,
  viewId: true,
  search: true,
  ignoreViewQuery: true,
});
export type ISearchCountRo = z.output<typeof searchCountRoSchema>;

export const searchCountVoSchema = z.object({ count: z.number() });
export type ISearchCountVo = z.infer<typeof searchCountVoSchema>;

export const GetSearchCountRoute = registerRoute({
  method: 'get',
  path: GET_Search_COUNT,
  summary: 'Get total count of search',
  description: 'Retrieve the total count of records that match the search and the filters.',
  request: { params: tableParamsSchema, query: searchCountRoSchema },
  responses: { 200: jsonResponse('Search count with query', searchCountVoSchema) },
  tags: ['aggregation'],
});

export const getSearchCount = async (tableId: string, query: ISearchCountRo = {}) =>
  apiClient.get<ISearchCountVo>(urlBuilder(GET_Search_COUNT, { tableId }), { params: recordQuery(query, ['filter']) });
