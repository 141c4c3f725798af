import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const GET_TABLE_PERMISSION = '/base/{baseId}/table/{tableId}/permission';

const rights = z.record(z.string(), z.boolean()).meta({ description: 'Whether each action is allowed' });

export const tablePermissionVoSchema = z.object({
  table: rights,
  view: rights,
  record: rights,
  field: rights,
  recordReadFilter: filterSchema.optional().meta({
    description:
      'Records that do not match are invisible to the user. The server applies this to every query by itself; without it the user may read every record.',
  }),
});
export type ITablePermissionVo = z.infer<typeof tablePermissionVoSchema>;

export const GetTablePermissionRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_PERMISSION,
  summary: 'Get table permissions',
  description: 'Retrieve what the user who asks may do with the table, its views, records and fields.',
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns the permissions on the table.', tablePermissionVoSchema) },
  tags: ['table'],
});

export const getTablePermission = async (baseId: string, tableId: string) =>
  apiClient.get<ITablePermissionVo>(urlBuilder(GET_TABLE_PERMISSION, { baseId, tableId }));
