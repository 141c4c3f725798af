import { z } from 'zod';

import { finishProgress, type IProgressOptions } from '../progress-stream';
import { eventStream, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { trashParamsSchema } from './trash-params';

export const RESTORE_FIELD_TRASH_STREAM = '/trash/restore-field/{trashId}/stream';

export const restoreFieldTrashStreamProgressEventSchema = z.object({
  id: z.literal('progress'),
  phase: z.enum(['preparing', 'restoring']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  updatedCount: z.number(),
});

export const restoreFieldTrashStreamDoneEventSchema = z.object({
  id: z.literal('done'),
  totalCount: z.number(),
  updatedCount: z.number(),
});

export const restoreFieldTrashStreamErrorEventSchema = z.object({
  id: z.literal('error'),
  phase: z.enum(['preparing', 'restoring', 'finalizing']),
  batchIndex: z.number(),
  totalCount: z.number(),
  processedCount: z.number(),
  updatedCount: z.number(),
  message: z.string(),
  code: z.string().optional(),
});

export const restoreFieldTrashStreamEventSchema = z.union([
  restoreFieldTrashStreamProgressEventSchema,
  restoreFieldTrashStreamDoneEventSchema,
  restoreFieldTrashStreamErrorEventSchema,
]);
export type IRestoreFieldTrashStreamEvent = z.infer<typeof restoreFieldTrashStreamEventSchema>;

export const RestoreFieldTrashStreamRoute = registerRoute({
  method: 'post',
  path: RESTORE_FIELD_TRASH_STREAM,
  summary: 'Restore field trash with SSE progress',
  description:
    'Restore deleted fields, and stream the progress of writing their record values back, ending with a final status.',
  request: { params: trashParamsSchema, query: z.object({ tableId: z.string().optional() }) },
  responses: {
    201: eventStream('SSE stream with restore progress events and final result', restoreFieldTrashStreamEventSchema),
  },
  tags: ['space'],
});

/** Even if the fields are restored, some of their values may be missing: see `errors`. */
export const restoreFieldTrashStream = async (
  trashId: string,
  tableId?: string,
  options?: IProgressOptions<IRestoreFieldTrashStreamEvent>,
) =>
  finishProgress<IRestoreFieldTrashStreamEvent>(
    {
      name: 'Restore field trash stream',
      method: 'POST',
      path: urlBuilder(RESTORE_FIELD_TRASH_STREAM, { trashId }),
      query: { tableId },
    },
    options,
  );
