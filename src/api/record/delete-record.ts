import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { recordParamsSchema } from './record-params';

export const DELETE_RECORD_URL = '/table/{tableId}/record/{recordId}';

export const DeleteRecordRoute = registerRoute({
  method: 'delete',
  path: DELETE_RECORD_URL,
  summary: 'Delete record',
  description: 'Permanently delete one record by its id.',
  request: { params: recordParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['record'],
});

export const deleteRecord = async (tableId: string, recordId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_RECORD_URL, { tableId, recordId }));
