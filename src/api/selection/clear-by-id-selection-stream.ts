import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { CLEAR_BY_ID_STREAM_URL } from './by-id-stream-paths';
import { clearByIdRoSchema } from './clear-by-id';
import type { IClearSelectionStreamEvent } from './clear-selection-stream';
import { finishClearing } from './finish-clearing';
import { refuseLostIds } from './refuse-lost-ids';
import type { ISelectionIdMutationBaseRo } from './selection-ids';

export const ClearByIdStreamRoute = registerRoute({
  method: 'patch',
  path: CLEAR_BY_ID_STREAM_URL,
  summary: 'Clear selected records and fields by id with SSE progress',
  description: 'Clear selected cells by id and stream realtime progress.',
  request: { params: tableParamsSchema, body: jsonBody(clearByIdRoSchema) },
  responses: { 200: { description: 'SSE stream with clear progress events and final result' } },
  tags: ['selection'],
});

export const clearByIdSelectionStream = async (
  tableId: string,
  body: ISelectionIdMutationBaseRo,
  options?: IProgressOptions<IClearSelectionStreamEvent>,
) =>
  finishClearing(
    {
      name: 'Clear selection by id stream',
      method: 'PATCH',
      path: urlBuilder(CLEAR_BY_ID_STREAM_URL, { tableId }),
      body: refuseLostIds(body),
    },
    options,
  );
