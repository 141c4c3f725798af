import { z } from 'zod';

import type { IProgressOptions } from '../progress-stream';
import { registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { type IRangesQuery, rangesQuerySchema } from './ranges';
import { rangesParams } from './ranges-params';
import { finishSelection, streamFailure } from './selection-stream';

export const DUPLICATE_STREAM_URL = '/table/{tableId}/selection/duplicate-stream';

export const duplicateSelectionStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'duplicating']),
  batchIndex: z.number(),
  totalCount: z.number(),
  duplicatedCount: z.number(),
  batchDuplicatedCount: z.number(),
});

export const duplicateSelectionStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  duplicatedCount: z.number(),
  data: z.object({ duplicatedCount: z.number(), duplicatedRecordIds: z.array(z.string()) }),
});

export const duplicateSelectionStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  phase: z.enum(['preparing', 'guarding', 'duplicating', 'publishing', 'finalizing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  duplicatedCount: z.number(),
  ...streamFailure,
});

export const duplicateSelectionStreamEventSchema = z.union([
  duplicateSelectionStreamProgressEventSchema,
  duplicateSelectionStreamDoneEventSchema,
  duplicateSelectionStreamErrorEventSchema,
]);
export type IDuplicateSelectionStreamEvent = z.infer<typeof duplicateSelectionStreamEventSchema>;

export const DuplicateStreamRoute = registerRoute({
  method: 'get',
  path: DUPLICATE_STREAM_URL,
  summary: 'Duplicate selected records with SSE progress',
  description:
    'Duplicate records within the selected table range and stream realtime progress. Each successful chunk commits independently; disconnecting the client will not roll back already committed chunks.',
  request: { params: tableParamsSchema, query: rangesQuerySchema },
  responses: { 200: { description: 'SSE stream with duplication progress events and final result' } },
  tags: ['selection'],
});

/** Never repeat this call, although it is a GET: every call makes further copies. */
export const duplicateSelectionStream = async (
  tableId: string,
  query: IRangesQuery,
  options?: IProgressOptions<IDuplicateSelectionStreamEvent>,
) =>
  finishSelection<IDuplicateSelectionStreamEvent>(
    {
      name: 'Duplicate selection stream',
      method: 'GET',
      path: urlBuilder(DUPLICATE_STREAM_URL, { tableId }),
      query: rangesParams(query),
    },
    options,
  );
