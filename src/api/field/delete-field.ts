import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const DELETE_FIELD = '/table/{tableId}/field/{fieldId}';

export const DeleteFieldRoute = registerRoute({
  method: 'delete',
  path: DELETE_FIELD,
  summary: 'Delete field',
  description: 'Permanently remove a field from the specified table',
  request: { params: fieldParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['field'],
});

export const deleteField = async (tableId: string, fieldId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_FIELD, { tableId, fieldId }));
