/*
 * Archives records through a POST that is answered with a stream of events, for callers that show
 * progress. The client call builds the path and hands the request, with the caller's options, to
 * `finishProgress`. Events are of three sorts: progress, done and error.
 */
import { z } from 'zod';

import { finishProgress, type IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { archiveRecordIdSchema } from './archive-record-ids';

export const ARCHIVE_RECORDS_STREAM = '/table/{tableId}/record/archive-stream';

/**
 * At least one id is needed, and each has to begin with the record prefix.
 */
export const archiveStreamRoSchema = z.object({ recordIds: z.array(archiveRecordIdSchema).min(1) });
export type IArchiveStreamRo = z.infer<typeof archiveStreamRoSchema>;

/**
 * Progress is `archivedCount` out of `totalCount`: 250 of 1000 is 25%. The schema allows a total
 * of 0, so guard the division.
 */
export const archiveStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'archiving']),
  batchIndex: z.number(),
  totalCount: z.number(),
  archivedCount: z.number(),
  batchArchivedCount: z.number(),
});

/**
 * Of the three events, this one alone lists the archived ids. The schema doesn't promise that
 * `archivedCount` equals `totalCount`.
 */
export const archiveStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  archivedCount: z.number(),
  archivedRecordIds: z.array(z.string()),
});

export const archiveStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  message: z.string(),
  code: z.string().optional(),
});

/**
 * `id` is a different literal in each member, so a check on it narrows the type to that event. A
 * new event needs a literal of its own.
 */
export const archiveStreamEventSchema = z.union([
  archiveStreamProgressEventSchema,
  archiveStreamDoneEventSchema,
  archiveStreamErrorEventSchema,
]);
export type IArchiveStreamEvent = z.infer<typeof archiveStreamEventSchema>;

export const ArchiveRecordsStreamRoute = registerRoute({
  method: 'post',
  path: ARCHIVE_RECORDS_STREAM,
  summary: 'Archive records with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(archiveStreamRoSchema) },
  responses: { 200: { description: 'SSE stream with archive progress events and final result' } },
  tags: ['archive'],
});

export const archiveRecordsStream = async (
  tableId: string,
  body: IArchiveStreamRo,
  options?: IProgressOptions<IArchiveStreamEvent>,
) =>
  finishProgress<IArchiveStreamEvent>(
    {
      name: 'Archive records stream',
      method: 'POST',
      path: urlBuilder(ARCHIVE_RECORDS_STREAM, { tableId }),
      body,
    },
    options,
  );
