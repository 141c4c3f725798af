import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { cellParamsSchema } from './record-params';

export const AUTO_FILL_CELL = '/table/{tableId}/record/{recordId}/{fieldId}/auto-fill';

export const autoFillCellVoSchema = z.object({ taskId: z.string() });

const recordFillStatusVoSchema = z.object({ status: z.string() });
type IRecordFillStatusVo = z.infer<typeof recordFillStatusVoSchema>;

export const AutoFillCellRoute = registerRoute({
  method: 'post',
  path: AUTO_FILL_CELL,
  summary: 'Auto-fill a cell by AI',
  description: 'Let AI fill the cell of a record and a field.',
  request: { params: cellParamsSchema },
  responses: { 200: jsonResponse('Returns the updated record status', recordFillStatusVoSchema) },
  tags: ['record'],
});

export const autoFillCell = async (tableId: string, recordId: string, fieldId: string) =>
  apiClient.post<IRecordFillStatusVo>(urlBuilder(AUTO_FILL_CELL, { tableId, recordId, fieldId }));
