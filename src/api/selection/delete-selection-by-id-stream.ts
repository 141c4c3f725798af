import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import type { IDeleteSelectionStreamEvent } from './delete-selection-stream';
import { finishDeletion } from './finish-deletion';
import { type ISelectionIdsRo, selectionIdsRoSchema } from './selection-ids';

export const DELETE_BY_ID_STREAM_URL = '/table/{tableId}/selection/delete-by-id-stream';

registerRoute({
  method: 'patch',
  path: DELETE_BY_ID_STREAM_URL,
  summary: 'Delete selected records by ids with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(selectionIdsRoSchema) },
  responses: { 200: { description: 'SSE stream with delete progress events and final result' } },
  tags: ['selection'],
});

export const deleteSelectionByIdStream = async (
  tableId: string,
  body: ISelectionIdsRo,
  options?: IProgressOptions<IDeleteSelectionStreamEvent>,
) =>
  finishDeletion(
    {
      name: 'Delete selection by id stream',
      method: 'PATCH',
      path: urlBuilder(DELETE_BY_ID_STREAM_URL, { tableId }),
      body,
    },
    options,
  );
