import { z } from 'zod';

import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { clearRoSchema } from './clear';
import { finishClearing } from './finish-clearing';
import type { IRangesRo } from './ranges';
import { streamFailure } from './selection-stream';

export const CLEAR_STREAM_URL = '/table/{tableId}/selection/clear-stream';

export const clearSelectionStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'clearing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  clearedCount: z.number(),
  batchProcessedCount: z.number(),
  batchClearedCount: z.number(),
});

export const clearSelectionStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  processedCount: z.number(),
  clearedCount: z.number(),
  data: z.object({ clearedCount: z.number(), clearedRecordIds: z.array(z.string()) }),
});

export const clearSelectionStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  phase: z.enum(['preparing', 'guarding', 'clearing', 'publishing', 'finalizing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  clearedCount: z.number(),
  ...streamFailure,
});

export const clearSelectionStreamEventSchema = z.union([
  clearSelectionStreamProgressEventSchema,
  clearSelectionStreamDoneEventSchema,
  clearSelectionStreamErrorEventSchema,
]);
export type IClearSelectionStreamEvent = z.infer<typeof clearSelectionStreamEventSchema>;

export const ClearStreamRoute = registerRoute({
  method: 'patch',
  path: CLEAR_STREAM_URL,
  summary: 'Clear selected range content with SSE progress',
  description: 'Clear selected table cells and stream realtime progress for each committed chunk.',
  request: { params: tableParamsSchema, body: jsonBody(clearRoSchema) },
  responses: { 200: { description: 'SSE stream with clear progress events and final result' } },
  tags: ['selection'],
});

export const clearSelectionStream = async (
  tableId: string,
  body: IRangesRo,
  options?: IProgressOptions<IClearSelectionStreamEvent>,
) =>
  finishClearing(
    { name: 'Clear selection stream', method: 'PATCH', path: urlBuilder(CLEAR_STREAM_URL, { tableId }), body },
    options,
  );
