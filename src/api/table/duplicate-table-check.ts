import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { crossSpaceTableAffectedFieldSchema } from './cross-space-affected-field';
import { baseTableParamsSchema } from './table-params';

export const DUPLICATE_TABLE_CHECK = '/base/{baseId}/table/{tableId}/duplicate-check';

export const duplicateTableCheckVoSchema = z.object({ affectedFields: z.array(crossSpaceTableAffectedFieldSchema) });
export type IDuplicateTableCheckVo = z.infer<typeof duplicateTableCheckVoSchema>;

export const DuplicateTableCheckRoute = registerRoute({
  method: 'get',
  path: DUPLICATE_TABLE_CHECK,
  summary: 'Check cross-space affected fields for table duplicate',
  description:
    'List the link, lookup and rollup fields with references across spaces that would be converted if the table were duplicated. An empty list means none.',
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns the affected fields.', duplicateTableCheckVoSchema) },
  tags: ['table'],
});

export const duplicateTableCheck = async (baseId: string, tableId: string) =>
  apiClient.get<IDuplicateTableCheckVo>(urlBuilder(DUPLICATE_TABLE_CHECK, { baseId, tableId }));
