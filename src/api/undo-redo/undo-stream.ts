import type { IProgressOptions } from '../progress-stream';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { streamUndoRedo } from './stream-undo-redo';
import type { IUndoRedoStreamEvent } from './undo-redo-stream';

export const OPERATION_UNDO_STREAM = '/table/{tableId}/undo-redo/undo-stream';

export const UndoStreamRoute = registerRoute({
  method: 'post',
  path: OPERATION_UNDO_STREAM,
  description: 'Undo the last operation with SSE progress',
  request: { params: tableParamsSchema },
  responses: { 200: { description: 'SSE stream with undo progress events and final status' } },
  tags: ['record'],
});

export const undoStream = async (tableId: string, options?: IProgressOptions<IUndoRedoStreamEvent>) =>
  streamUndoRedo('undo', urlBuilder(OPERATION_UNDO_STREAM, { tableId }), options);
