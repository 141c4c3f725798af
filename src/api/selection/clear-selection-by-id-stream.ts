import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { CLEAR_BY_ID_STREAM_URL } from './by-id-stream-paths';
import type { IClearSelectionStreamEvent } from './clear-selection-stream';
import { finishClearing } from './finish-clearing';
import { type ISelectionIdsRo, selectionIdsRoSchema } from './selection-ids';

registerRoute({
  method: 'patch',
  path: CLEAR_BY_ID_STREAM_URL,
  summary: 'Clear selected cells by record and field ids with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(selectionIdsRoSchema) },
  responses: { 200: { description: 'SSE stream with clear progress events and final result' } },
  tags: ['selection'],
});

export const clearSelectionByIdStream = async (
  tableId: string,
  body: ISelectionIdsRo,
  options?: IProgressOptions<IClearSelectionStreamEvent>,
) =>
  finishClearing(
    {
      name: 'Clear selection by id stream',
      method: 'PATCH',
      path: urlBuilder(CLEAR_BY_ID_STREAM_URL, { tableId }),
      body,
    },
    options,
  );
