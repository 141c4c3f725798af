import { z } from 'zod';

import type { IProgressOptions } from '../progress-stream';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { finishDeletion } from './finish-deletion';
import { type IRangesQuery, rangesQuerySchema } from './ranges';
import { rangesParams } from './ranges-params';
import { streamFailure } from './selection-stream';

export const DELETE_STREAM_URL = '/table/{tableId}/selection/delete-stream';

export const deleteSelectionStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'deleting']),
  batchIndex: z.number(),
  totalCount: z.number(),
  deletedCount: z.number(),
  batchDeletedCount: z.number(),
});

export const deleteSelectionStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  deletedCount: z.number(),
  data: z.object({ deletedCount: z.number(), deletedRecordIds: z.array(z.string()) }),
});

export const deleteSelectionStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  phase: z.enum(['preparing', 'guarding', 'deleting', 'publishing', 'finalizing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  deletedCount: z.number(),
  ...streamFailure,
});

export const deleteSelectionStreamEventSchema = z.union([
  deleteSelectionStreamProgressEventSchema,
  deleteSelectionStreamDoneEventSchema,
  deleteSelectionStreamErrorEventSchema,
]);
export type IDeleteSelectionStreamEvent = z.infer<typeof deleteSelectionStreamEventSchema>;

export const DeleteStreamRoute = registerRoute({
  method: 'get',
  path: DELETE_STREAM_URL,
  summary: 'Delete selected range data with SSE progress',
  description:
    'Delete records within the selected table range and stream realtime progress. Each successful chunk commits independently; disconnecting the client will not roll back already committed chunks.',
  request: { params: tableParamsSchema, query: rangesQuerySchema },
  responses: { 200: { description: 'SSE stream with deletion progress events and final result' } },
  tags: ['selection'],
});

/** Never repeat this call, although it is a GET: the following rows have moved up, and would be deleted, too. */
export const deleteSelectionStream = async (
  tableId: string,
  query: IRangesQuery,
  options?: IProgressOptions<IDeleteSelectionStreamEvent>,
) =>
  finishDeletion(
    {
      name: 'Delete selection stream',
      method: 'GET',
      path: urlBuilder(DELETE_STREAM_URL, { tableId }),
      query: rangesParams(query),
    },
    options,
  );
