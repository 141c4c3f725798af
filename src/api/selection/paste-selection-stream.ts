import { z } from 'zod';

import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { finishPasting } from './finish-pasting';
import { type IPasteRo, pasteRoSchema, pasteVoSchema } from './paste';
import { streamFailure } from './selection-stream';

export const PASTE_STREAM_URL = '/table/{tableId}/selection/paste-stream';

export const pasteSelectionStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'pasting']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  updatedCount: z.number(),
  createdCount: z.number(),
  batchProcessedCount: z.number(),
});

const ids = z.array(z.string());

export const pasteSelectionStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  processedCount: z.number(),
  updatedCount: z.number(),
  createdCount: z.number(),
  data: z.object({
    updatedCount: z.number(),
    createdCount: z.number(),
    createdRecordIds: ids,
    pastedRecordIds: ids.optional(),
    pastedFieldIds: ids.optional(),
    createdFieldIds: ids.optional(),
    createdChoiceIdsByFieldId: z.record(z.string(), ids).optional(),
    createdForeignRecordIds: ids.optional(),
    skippedAttachments: z.array(z.unknown()).optional(),
    ranges: pasteVoSchema.shape.ranges.optional(),
    selection: z.object({ recordIds: ids, fieldIds: ids }).optional(),
  }),
});
export type IPasteSelectionStreamDoneEvent = z.infer<typeof pasteSelectionStreamDoneEventSchema>;

export const pasteSelectionStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  phase: z.enum(['preparing', 'guarding', 'pasting', 'publishing', 'finalizing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  updatedCount: z.number(),
  createdCount: z.number(),
  ...streamFailure,
});

export const pasteSelectionStreamEventSchema = z.union([
  pasteSelectionStreamProgressEventSchema,
  pasteSelectionStreamDoneEventSchema,
  pasteSelectionStreamErrorEventSchema,
]);
export type IPasteSelectionStreamEvent = z.infer<typeof pasteSelectionStreamEventSchema>;

export const PasteStreamRoute = registerRoute({
  method: 'patch',
  path: PASTE_STREAM_URL,
  summary: 'Paste content with SSE progress',
  description:
    'Apply paste operation to the selected table range and stream realtime progress for each committed chunk.',
  request: { params: tableParamsSchema, body: jsonBody(pasteRoSchema) },
  responses: { 200: { description: 'SSE stream with paste progress events and final result' } },
  tags: ['selection'],
});

export const pasteSelectionStream = async (
  tableId: string,
  body: IPasteRo,
  options?: IProgressOptions<IPasteSelectionStreamEvent>,
) =>
  finishPasting(
    { name: 'Paste selection stream', method: 'PATCH', path: urlBuilder(PASTE_STREAM_URL, { tableId }), body },
    options,
  );
