import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const DELETE_TABLE = '/base/{baseId}/table/{tableId}';

export const DeleteTableRoute = registerRoute({
  method: 'delete',
  path: DELETE_TABLE,
  summary: 'Delete table',
  description: 'Move a table to the trash, from which it can be restored within the retention period.',
  request: { params: baseTableParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['table'],
});

export const deleteTable = async (baseId: string, tableId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_TABLE, { baseId, tableId }));
