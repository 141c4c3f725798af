import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const TABLE_DESCRIPTION = '/base/{baseId}/table/{tableId}/description';

export const tableDescriptionRoSchema = z.object({ description: z.string().nullable() });
export type ITableDescriptionRo = z.infer<typeof tableDescriptionRoSchema>;

export const updateTableDescriptionRoute = registerRoute({
  method: 'put',
  path: TABLE_DESCRIPTION,
  summary: 'Update table description',
  description: 'Set the description of a table, or remove it with null.',
  request: { params: baseTableParamsSchema, body: jsonBody(tableDescriptionRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['table'],
});

export const updateTableDescription = async (baseId: string, tableId: string, body: ITableDescriptionRo) =>
  apiClient.put<void>(urlBuilder(TABLE_DESCRIPTION, { baseId, tableId }), body);
