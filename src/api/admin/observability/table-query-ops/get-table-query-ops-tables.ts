import { z } from 'zod';

import { tableQueryOpsManagedTableSchema } from './managed-table';
import { tableQueryOpsObservabilityStateSchema, tableQueryOpsObservationWindowSchema } from './observability-state';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_TABLE_QUERY_OPS_TABLES = '/admin/observability/table-query-ops/tables';

export const tableQueryOpsTablesQuerySchema = z.object({
  q: z.string().trim().optional(),
  state: z.enum(['all', 'attention', 'indexed', 'configured', 'unconfigured', 'unavailable']).optional(),
  sort: z.enum(['slow', 'name']).optional(),
  lookbackHours: z.coerce.number<number>().int().min(1).max(720).optional(),
  skip: z.coerce.number<number>().int().min(0).optional(),
  take: z.coerce.number<number>().int().min(1).max(100).optional(),
});
export type ITableQueryOpsTablesQuery = z.input<typeof tableQueryOpsTablesQuerySchema>;

export const tableQueryOpsTablesVoSchema = z.object({
  observability: tableQueryOpsObservabilityStateSchema,
  tables: z.array(tableQueryOpsManagedTableSchema),
  total: z.number(),
  summary: z.object({
    tableCount: z.number(),
    indexedTableCount: z.number(),
    configuredTableCount: z.number(),
    unconfiguredTableCount: z.number(),
    unavailableTableCount: z.number(),
    configuredNotServingTableCount: z.number(),
    attentionTableCount: z.number(),
  }),
  observationWindow: tableQueryOpsObservationWindowSchema,
  checkedAt: z.string(),
});
export type ITableQueryOpsTablesVo = z.infer<typeof tableQueryOpsTablesVoSchema>;

export const getTableQueryOpsTablesRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_QUERY_OPS_TABLES,
  description: 'List current table search and index management state',
  request: { query: tableQueryOpsTablesQuerySchema },
  responses: { 200: jsonResponse('Current table inventory', tableQueryOpsTablesVoSchema) },
  tags: ['admin', 'observability'],
});

export const getTableQueryOpsTables = async (query?: ITableQueryOpsTablesQuery) =>
  apiClient.get<ITableQueryOpsTablesVo>(GET_TABLE_QUERY_OPS_TABLES, { params: query });
