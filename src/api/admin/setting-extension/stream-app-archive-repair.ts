import { z } from 'zod';

import { type IPathSSEOptions, streamSSE } from '../../path-sse-stream';
import { registerRoute } from '../../route';

export const REPAIR_APP_ARCHIVES_STREAM = '/admin/setting/app-archive-repair/repair-stream';

export const appArchiveRepairItemSchema = z.object({
  appId: z.string(),
  appName: z.string(),
  baseId: z.string(),
  version: z.number(),
  projectToken: z.string().nullable(),
  status: z.enum(['complete', 'missing-files', 'missing-archive', 'error']),
  missingFiles: z.array(z.string()),
  presentFiles: z.number(),
  error: z.string().optional(),
  repaired: z.boolean(),
});

export const appArchiveRepairSummarySchema = z.object({
  templateFiles: z.number(),
  total: z.number(),
  complete: z.number(),
  needsRepair: z.number(),
  missingArchive: z.number(),
  errors: z.number(),
  repaired: z.number(),
  items: z.array(appArchiveRepairItemSchema),
});

export const appArchiveRepairStreamEventSchema = z.object({
  id: z.string(),
  type: z.enum(['progress', 'item', 'summary', 'error']),
  message: z.string().optional(),
  current: z.number().optional().meta({ description: 'How many apps are done' }),
  total: z.number().optional(),
  templateFiles: z.number().optional(),
  item: appArchiveRepairItemSchema.optional(),
  summary: appArchiveRepairSummarySchema.optional(),
});
export type IAppArchiveRepairStreamEvent = z.infer<typeof appArchiveRepairStreamEventSchema>;

export const RepairAppArchivesStreamRoute = registerRoute({
  method: 'post',
  path: REPAIR_APP_ARCHIVES_STREAM,
  description: 'Stream app builder archive repair progress and results',
  responses: { 200: { description: 'SSE stream with app archive repair progress and results' } },
  tags: ['admin'],
});

interface IAppArchiveRepairOptions extends Pick<IPathSSEOptions<IAppArchiveRepairStreamEvent>, 'onEvent'> {
  signal?: AbortSignal;
}

/**
 * Resolves at the end of the stream, even after an "error" event. The repair has succeeded only if there was a
 * "summary" event.
 */
export const streamAppArchiveRepair = async ({ signal, onEvent }: IAppArchiveRepairOptions = {}) =>
  streamSSE<IAppArchiveRepairStreamEvent>(
    REPAIR_APP_ARCHIVES_STREAM,
    { method: 'POST', signal },
    { onEvent, errorPrefix: 'Admin app archive repair stream failed' },
  );
