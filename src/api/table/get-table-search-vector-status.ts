import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const GET_TABLE_SEARCH_VECTOR_STATUS = '/base/{baseId}/table/{tableId}/search-vector-status';

export const tableSearchVectorStatusSchema = z.object({
  tableId: z.string(),
  state: z.enum(['disabled', 'ready', 'rebuild_pending', 'stale', 'unknown']),
  configured: z.boolean(),
  active: z.boolean(),
  languageConfig: z.string().optional(),
  coveredFieldCount: z.number().int().min(0).meta({ description: 'How many fields the search vector covers' }),
});
export type ITableSearchVectorStatus = z.infer<typeof tableSearchVectorStatusSchema>;

export const GetTableSearchVectorStatusRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_SEARCH_VECTOR_STATUS,
  summary: 'Get table search vector status',
  description: "Retrieve the read-only status of the table's generated full-text search vector.",
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns the status of the search vector.', tableSearchVectorStatusSchema) },
  tags: ['table'],
});

export const getTableSearchVectorStatus = async (baseId: string, tableId: string) =>
  apiClient.get<ITableSearchVectorStatus>(urlBuilder(GET_TABLE_SEARCH_VECTOR_STATUS, { baseId, tableId }));
