import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const PERMANENT_DELETE_TABLE = '/base/{baseId}/table/{tableId}/permanent';

export const PermanentDeleteTableRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_TABLE,
  summary: 'Permanently delete table',
  description: 'Delete a table and all its data. This cannot be undone.',
  request: { params: baseTableParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['table'],
});

export const permanentDeleteTable = async (baseId: string, tableId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_TABLE, { baseId, tableId }));
