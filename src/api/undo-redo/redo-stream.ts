import type { IProgressOptions } from '../progress-stream';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { streamUndoRedo } from './stream-undo-redo';
import type { IUndoRedoStreamEvent } from './undo-redo-stream';

export const OPERATION_REDO_STREAM = '/table/{tableId}/undo-redo/redo-stream';

export const RedoStreamRoute = registerRoute({
  method: 'post',
  path: OPERATION_REDO_STREAM,
  description: 'Redo the last operation with SSE progress',
  request: { params: tableParamsSchema },
  responses: { 200: { description: 'SSE stream with redo progress events and final status' } },
  tags: ['record'],
});

export const redoStream = async (tableId: string, options?: IProgressOptions<IUndoRedoStreamEvent>) =>
  streamUndoRedo('redo', urlBuilder(OPERATION_REDO_STREAM, { tableId }), options);
