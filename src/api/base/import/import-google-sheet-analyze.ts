import { z } from 'zod';

import { googleSheetCredentialsShape } from './google-sheet';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const IMPORT_GOOGLE_SHEET_ANALYZE = '/base/import-google-sheet/analyze';

export const importGoogleSheetAnalyzeRoSchema = z.object({
  ...googleSheetCredentialsShape,
  spreadsheetId: z.string().min(1).meta({
    description:
      'Google Drive file id of the spreadsheet, as returned by the Google Picker. The OAuth grant only covers files the user picked (drive.file scope).',
  }),
  includeSampleRows: z.boolean().optional().meta({
    description:
      "Also return each tab's first few rows as cell texts (one extra Sheets API request). Off by default: callers that only list tabs should not pay for it.",
  }),
});
export type IImportGoogleSheetAnalyzeRo = z.infer<typeof importGoogleSheetAnalyzeRoSchema>;

export const importGoogleSheetAnalyzeVoSchema = z.object({
  spreadsheet: z.object({
    id: z.string(),
    title: z.string(),
    sheets: z.array(
      z.object({
        sheetId: z.number(),
        title: z.string(),
        rowCount: z.number(),
        columnCount: z.number(),
        sampleRows: z.array(z.array(z.string())).optional(),
      }),
    ),
  }),
});
export type IImportGoogleSheetAnalyzeVo = z.infer<typeof importGoogleSheetAnalyzeVoSchema>;

export const ImportGoogleSheetAnalyzeRoute = registerRoute({
  method: 'post',
  path: IMPORT_GOOGLE_SHEET_ANALYZE,
  title: 'Analyze Google Sheets import source',
  summary: 'analyze a Google Sheets import source',
  description: 'List the tabs (worksheets) of a picked Google spreadsheet before import',
  request: { body: jsonBody(importGoogleSheetAnalyzeRoSchema) },
  responses: {
    200: jsonResponse('Returns the spreadsheet title and its tabs with grid sizes.', importGoogleSheetAnalyzeVoSchema),
  },
  tags: ['base'],
});

export const importGoogleSheetAnalyze = async (body: IImportGoogleSheetAnalyzeRo) =>
  apiClient.post<IImportGoogleSheetAnalyzeVo>(IMPORT_GOOGLE_SHEET_ANALYZE, body);
