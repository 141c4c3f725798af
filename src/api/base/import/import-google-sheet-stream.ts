import { z } from 'zod';

import { type OnBaseProgress, readBaseStream } from '../../base-stream';
import { jsonBody, registerRoute } from '../../route';
import { toSSERequestError } from '../../sse-stream';
import { createBaseVoSchema } from '../create-base';
import { googleSheetCredentialsShape, importGoogleSheetIssueSchema } from './google-sheet';
import { importRecordsSchema, importTargetShape, requireImportTarget } from './import-target';

export const IMPORT_GOOGLE_SHEET_STREAM = '/base/import-google-sheet/stream';

export const importGoogleSheetRoSchema = z
  .object({
    ...importTargetShape,
    ...googleSheetCredentialsShape,
    spreadsheetId: z.string().min(1),
    baseName: z.string().min(1).optional().meta({
      description: 'Name for the created project (normally the spreadsheet title). Required unless baseId is set.',
    }),
    sheetIds: z.array(z.number()).min(1).optional().meta({
      description:
        'Numeric ids of the tabs to import (from analyze). When omitted all tabs are imported; an explicitly empty array is rejected (it would silently mean "all").',
    }),
    importRecords: importRecordsSchema,
  })
  .superRefine(requireImportTarget)
  .meta({
    example: { spaceId: 'spcXXXXXXX', integrationId: 'intXXXXXXX', spreadsheetId: 'string', baseName: 'Orders' },
  });
export type IImportGoogleSheetRo = z.infer<typeof importGoogleSheetRoSchema>;

export const importGoogleSheetVoSchema = z.object({
  base: createBaseVoSchema,
  tableIdMap: z.record(z.string(), z.string()),
  issues: z.array(importGoogleSheetIssueSchema),
});
export type IImportGoogleSheetVo = z.infer<typeof importGoogleSheetVoSchema>;

export const ImportGoogleSheetStreamRoute = registerRoute({
  method: 'post',
  path: IMPORT_GOOGLE_SHEET_STREAM,
  title: 'Import Google spreadsheet with progress',
  summary: 'import a Google spreadsheet with SSE progress events',
  description: 'import a Google spreadsheet with SSE progress stream',
  request: { body: jsonBody(importGoogleSheetRoSchema) },
  responses: { 200: { description: 'SSE stream with progress events and final result' } },
  tags: ['base'],
});

/** `partial` holds what had been imported before the error, if the server has told it. */
export class ImportGoogleSheetStreamError extends Error {
  override name = 'ImportGoogleSheetStreamError';

  constructor(
    message: string,
    readonly partial?: unknown,
  ) {
    super(message);
  }
}

const FAILURE = 'Import from Google Sheets failed';

export const importGoogleSheetStream = async (body: IImportGoogleSheetRo, onProgress?: OnBaseProgress) =>
  readBaseStream<IImportGoogleSheetVo>({
    method: 'POST',
    path: IMPORT_GOOGLE_SHEET_STREAM,
    body,
    toRequestError: (text, status) => toSSERequestError(text, status, FAILURE),
    toEventError: ({ message, partial }) => new ImportGoogleSheetStreamError(message?.trim() || FAILURE, partial),
    noResult: 'Import from Google Sheets stream ended without result',
    onProgress,
  });
