import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { type IUndoVo, undoVoSchema } from './undo';

export const OPERATION_REDO = '/table/{tableId}/undo-redo/redo';

export const redoVoSchema = undoVoSchema;
export type IRedoVo = IUndoVo;

export const RedoRoute = registerRoute({
  method: 'post',
  path: OPERATION_REDO,
  description: 'Redo the last operation',
  request: { params: tableParamsSchema },
  responses: { 201: jsonResponse('Returns data about the redo operation.', redoVoSchema) },
  tags: ['record'],
});

export const redo = async (tableId: string) => apiClient.post<IRedoVo>(urlBuilder(OPERATION_REDO, { tableId }));
