import { z } from 'zod';

import { finishProgress, type IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const ARCHIVE_EXPORT_STREAM = '/table/{tableId}/archive/export-stream';

export const archiveExportStreamRoSchema = z.object({
  recordCreatedBy: z.array(z.string()).optional(),
  recordLastModifiedBy: z.array(z.string()).optional(),
  archivedTimeStart: z.string().optional(),
  archivedTimeEnd: z.string().optional(),
  recordCreatedTimeStart: z.string().optional(),
  recordCreatedTimeEnd: z.string().optional(),
});
export type IArchiveExportStreamRo = z.infer<typeof archiveExportStreamRoSchema>;

export const archiveExportProgressEventSchema = z.object({
  id: z.literal('progress'),
  processedCount: z.number().meta({ description: 'The records written so far' }),
});

export const archiveExportDoneEventSchema = z.object({
  id: z.literal('done'),
  rowCount: z.number(),
  fileName: z.string(),
  downloadUrl: z.string(),
});

export const archiveExportErrorEventSchema = z.object({
  id: z.literal('error'),
  message: z.string(),
  code: z.string().optional(),
});

export const archiveExportStreamEventSchema = z.union([
  archiveExportProgressEventSchema,
  archiveExportDoneEventSchema,
  archiveExportErrorEventSchema,
]);
export type IArchiveExportStreamEvent = z.infer<typeof archiveExportStreamEventSchema>;

export const ArchiveExportStreamRoute = registerRoute({
  method: 'post',
  path: ARCHIVE_EXPORT_STREAM,
  summary: 'Export archived records as CSV with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(archiveExportStreamRoSchema) },
  responses: { 200: { description: 'SSE stream with export progress events and a final download url' } },
  tags: ['archive'],
});

/** Gives the file. Records may be missing in it: in that case `onError` has been called. */
export async function exportArchiveRecordsStream(
  tableId: string,
  body: IArchiveExportStreamRo = {},
  options?: IProgressOptions<IArchiveExportStreamEvent>,
) {
  const path = urlBuilder(ARCHIVE_EXPORT_STREAM, { tableId });
  const { done } = await finishProgress<IArchiveExportStreamEvent>(
    { name: 'Archive export stream', method: 'POST', path, body },
    options,
  );
  return done;
}
