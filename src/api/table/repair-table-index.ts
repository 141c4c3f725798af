import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type TableIndex, tableIndexQuerySchema } from './table-index';
import { baseTableParamsSchema } from './table-params';

export const TABLE_INDEX_REPAIR = '/base/{baseId}/table/{tableId}/index/repair';

export const TableIndexRepairRoute = registerRoute({
  method: 'patch',
  path: TABLE_INDEX_REPAIR,
  summary: 'Repair table index',
  description: 'Repair the indexes of the given type.',
  request: { params: baseTableParamsSchema, query: tableIndexQuerySchema },
  responses: { 201: { description: 'Repaired successfully' } },
  tags: ['table'],
});

export const repairTableIndex = async (baseId: string, tableId: string, type: TableIndex) =>
  apiClient.patch<void>(urlBuilder(TABLE_INDEX_REPAIR, { baseId, tableId }), undefined, { params: { type } });
