import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { CLEAR_BY_ID_STREAM_URL } from './by-id-stream-paths';
import type { IClearSelectionStreamEvent } from './clear-selection-stream';
import { type ISelectionIdsRo, selectionIdsRoSchema } from './selection-ids';
import { finishSelection } from './selection-stream';

registerRoute({
  method: 'patch',
  path: CLEAR_BY_ID_STREAM_URL,
  summary: 'Clear selected cells by record and field ids with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(selectionIdsRoSchema) },
  responses: { 200: { description: 'SSE stream with clear progress events and final result' } },
  tags: ['selection'],
});

export async function clearSelectionByIdStream(
  tableId: string,
  body: ISelectionIdsRo,
  options?: IProgressOptions<IClearSelectionStreamEvent>,
) {
  const path = urlBuilder(CLEAR_BY_ID_STREAM_URL, { tableId });
  const result = await finishSelection<IClearSelectionStreamEvent>(
    { name: 'Clear selection by id stream', method: 'PATCH', path, body },
    options,
  );
  return { data: null, ...result };
}
