import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const STOP_FILL_FIELD = '/table/{tableId}/field/{fieldId}/stop-fill';

export const StopFillFieldRoute = registerRoute({
  method: 'post',
  path: STOP_FILL_FIELD,
  summary: 'Stop auto-fill a field by AI',
  description: 'Stop auto-fill a field by AI',
  request: { params: fieldParamsSchema },
  responses: { 200: { description: 'Stop auto-fill a field by AI successfully' } },
  tags: ['field'],
});

export const stopFillField = async (tableId: string, fieldId: string) =>
  apiClient.post<void>(urlBuilder(STOP_FILL_FIELD, { tableId, fieldId }));
