import { z } from 'zod';

import { apiClient } from '../api-client';
import { refuseEmptyList } from '../query-values';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const DELETE_FIELD_LIST = '/table/{tableId}/field';

export const deleteFieldsQuerySchema = z.object({ fieldIds: z.array(z.string()) });
export type IDeleteFieldsQuery = z.infer<typeof deleteFieldsQuerySchema>;

export const DeleteFieldListRoute = registerRoute({
  method: 'delete',
  path: DELETE_FIELD_LIST,
  summary: 'Delete multiple fields',
  description: 'Permanently remove multiple fields from the specified table',
  request: { params: tableParamsSchema, query: deleteFieldsQuerySchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['field'],
});

export const deleteFields = async (tableId: string, fieldIds: string[]) =>
  apiClient.delete<void>(urlBuilder(DELETE_FIELD_LIST, { tableId }), {
    params: { fieldIds: refuseEmptyList('fieldIds', fieldIds) },
  });
