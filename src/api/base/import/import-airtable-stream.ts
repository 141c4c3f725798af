import { z } from 'zod';

import { type OnBaseProgress, readBaseStream } from '../../base-stream';
import { jsonBody, registerRoute } from '../../route';
import { toSSERequestError } from '../../sse-stream';
import { createBaseVoSchema } from '../create-base';
import { airtableCredentialsShape, importAirtableIssueSchema, requireAirtableCredentials } from './airtable';
import { importRecordsSchema, importTargetShape, requireImportTarget } from './import-target';

export const IMPORT_AIRTABLE_STREAM = '/base/import-airtable/stream';

interface IViewConfigSource {
  importViewConfig?: boolean;
  shareLink?: string;
}

export function requireShareLinkForViewConfig(
  { importViewConfig, shareLink }: IViewConfigSource,
  context: z.RefinementCtx,
) {
  if (!importViewConfig || shareLink?.trim()) return;
  const message = 'A shareLink is required to import view configuration';
  context.addIssue({ code: 'custom', path: ['shareLink'], message });
}

export const importAirtableRoSchema = z
  .object({
    ...importTargetShape,
    folderId: z.string().optional().meta({
      description: 'Target folder (node id or folder id); requires baseId, tables land at root when omitted.',
    }),
    ...airtableCredentialsShape,
    airtableBaseId: z.string().min(1),
    baseName: z.string().min(1).optional().meta({
      description: 'Name for the created project (normally the Airtable base name). Required unless baseId is set.',
    }),
    importRecords: importRecordsSchema,
    importAttachments: z
      .boolean()
      .optional()
      .meta({ description: 'Download attachments from Airtable and re-upload them (default true).' }),
    importViewConfig: z.boolean().optional().meta({
      description:
        'Import view filters, sorts, grouping and kanban stacking. Requires shareLink, because the official Airtable API does not expose view configuration.',
    }),
    shareLink: z.string().optional().meta({
      description:
        'The public shared-base link of the Airtable base, whose path names the base and then the share. Only the view configuration is read through it, without the access token; it must point at airtableBaseId.',
    }),
  })
  .superRefine(requireAirtableCredentials)
  .superRefine(requireShareLinkForViewConfig)
  .superRefine(requireImportTarget)
  .refine(({ baseId, folderId }) => baseId || !folderId, {
    path: ['folderId'],
    message: 'folderId is only supported when importing into an existing project (baseId).',
  })
  .meta({
    example: { spaceId: 'spcXXXXXXX', integrationId: 'intXXXXXXX', airtableBaseId: 'appXXXXXXX', baseName: 'Orders' },
  });
export type IImportAirtableRo = z.infer<typeof importAirtableRoSchema>;

export const importAirtableVoSchema = z.object({
  base: createBaseVoSchema,
  tableIdMap: z.record(z.string(), z.string()),
  fieldIdMap: z.record(z.string(), z.string()),
  issues: z.array(importAirtableIssueSchema),
});
export type IImportAirtableVo = z.infer<typeof importAirtableVoSchema>;

export const ImportAirtableStreamRoute = registerRoute({
  method: 'post',
  path: IMPORT_AIRTABLE_STREAM,
  title: 'Import Airtable base with progress',
  summary: 'import an Airtable base with SSE progress events',
  description: 'import an Airtable base with SSE progress stream',
  request: { body: jsonBody(importAirtableRoSchema) },
  responses: { 200: { description: 'SSE stream with progress events and final result' } },
  tags: ['base'],
});

const FAILURE = 'Import from Airtable failed';

export const importAirtableStream = async (body: IImportAirtableRo, onProgress?: OnBaseProgress) =>
  readBaseStream<IImportAirtableVo>({
    method: 'POST',
    path: IMPORT_AIRTABLE_STREAM,
    body,
    toRequestError: (text, status) => toSSERequestError(text, status, FAILURE),
    toEventError: ({ message }) => new Error(message?.trim() || FAILURE),
    noResult: 'Import from Airtable stream ended without result',
    onProgress,
  });
