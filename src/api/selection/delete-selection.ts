import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { type IRangesQuery, rangesQuerySchema } from './ranges';
import { rangesParams } from './ranges-params';

export const DELETE_URL = '/table/{tableId}/selection/delete';

export const deleteVoSchema = z.object({
  ids: z.array(z.string()).meta({ description: 'The ids of what was deleted' }),
});
export type IDeleteVo = z.infer<typeof deleteVoSchema>;

export const DeleteRoute = registerRoute({
  method: 'delete',
  path: DELETE_URL,
  summary: 'Delete selected range data',
  description: 'Delete records or fields within the selected table range',
  request: { params: tableParamsSchema, query: rangesQuerySchema },
  responses: { 200: jsonResponse('Successful deletion', deleteVoSchema) },
  tags: ['selection'],
});

/** Never repeat this call: the following rows have moved up, and would be deleted, too. */
export const deleteSelection = async (tableId: string, query: IRangesQuery) =>
  apiClient.delete<IDeleteVo>(urlBuilder(DELETE_URL, { tableId }), { params: rangesParams(query) });
