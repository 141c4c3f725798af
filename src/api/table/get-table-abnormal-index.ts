import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type TableIndex, tableIndexQuerySchema } from './table-index';
import { baseTableParamsSchema } from './table-params';

export const TABLE_ABNORMAL_INDEX = '/base/{baseId}/table/{tableId}/abnormal-index';

export const getAbnormalVoSchema = z.array(
  z.object({ indexName: z.string().meta({ description: 'The name of the database index' }) }),
);
export type IGetAbnormalVo = z.infer<typeof getAbnormalVoSchema>;

export const TableAbnormalIndexRoute = registerRoute({
  method: 'get',
  path: TABLE_ABNORMAL_INDEX,
  summary: 'Get abnormal indexes',
  description:
    "List the table's database indexes of the given type that are in an abnormal state, to find performance and maintenance problems.",
  request: { params: baseTableParamsSchema, query: tableIndexQuerySchema },
  responses: { 201: jsonResponse('Returns the abnormal indexes.', getAbnormalVoSchema) },
  tags: ['table'],
});

export const getTableAbnormalIndex = async (baseId: string, tableId: string, type: TableIndex) =>
  apiClient.get<IGetAbnormalVo>(urlBuilder(TABLE_ABNORMAL_INDEX, { baseId, tableId }), { params: { type } });
