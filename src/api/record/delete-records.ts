import { z } from 'zod';

import { apiClient } from '../api-client';
import { refuseEmptyList } from '../query-values';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const DELETE_RECORDS_URL = '/table/{tableId}/record';

export const deleteRecordsQuerySchema = z.object({ recordIds: z.array(z.string()) });
export type IDeleteRecordsQuery = z.infer<typeof deleteRecordsQuerySchema>;

export const DeleteRecordsRoute = registerRoute({
  method: 'delete',
  path: DELETE_RECORDS_URL,
  summary: 'Delete records',
  description: 'Permanently delete many records by their ids.',
  request: { params: tableParamsSchema, query: deleteRecordsQuerySchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['record'],
});

/** The ids stand in the address, which has room for about 400. Delete more records in several calls. */
export const deleteRecords = async (tableId: string, recordIds: string[]) =>
  apiClient.delete<void>(urlBuilder(DELETE_RECORDS_URL, { tableId }), {
    params: { recordIds: refuseEmptyList('recordIds', recordIds) },
  });
