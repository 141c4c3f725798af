import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const RESET_ARCHIVE = '/table/{tableId}/archive/reset';

export const ResetArchiveRoute = registerRoute({
  method: 'delete',
  path: RESET_ARCHIVE,
  summary: 'Clear table archive',
  description: 'Permanently delete all archive snapshots of the table. This cannot be undone.',
  request: { params: tableParamsSchema },
  responses: { 200: { description: 'Archive cleared successfully' } },
  tags: ['archive'],
});

export const resetArchive = async (tableId: string) => apiClient.delete<void>(urlBuilder(RESET_ARCHIVE, { tableId }));
