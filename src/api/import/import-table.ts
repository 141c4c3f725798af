import { z } from 'zod';

import { timeZoneStringSchema } from '@/core/formatting/time-zone';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { type ITableVo, tableVoSchema } from '../table/table';
import { urlBuilder } from '../url';
import { analyzeColumnSchema } from './analyze-file';
import { attachmentUrlSchema } from './attachment-url';
import { SUPPORTEDTYPE } from './import-type';

export const IMPORT_TABLE = '/import/{baseId}';

export const importColumnSchema = analyzeColumnSchema.extend({ sourceColumnIndex: z.number() });
export type IImportColumn = z.infer<typeof importColumnSchema>;

export const importSheetItem = z.object({
  name: z.string(),
  columns: z.array(importColumnSchema),
  useFirstRowAsHeader: z.boolean(),
  importData: z.boolean(),
});
export type IImportSheetItem = z.infer<typeof importSheetItem>;

export const importOptionSchema = importSheetItem.pick({ useFirstRowAsHeader: true, importData: true });
export type IImportOption = z.infer<typeof importOptionSchema>;

export const importOptionRoSchema = z.object({
  worksheets: z.record(z.string(), importSheetItem),
  attachmentUrl: attachmentUrlSchema,
  fileType: z.enum(SUPPORTEDTYPE),
  notification: z.boolean().optional(),
  tz: timeZoneStringSchema,
  folderId: z.string().optional().meta({
    description: 'Target folder (node id or folder id); tables land at root when omitted.',
  }),
});
export type IImportOptionRo = z.infer<typeof importOptionRoSchema>;

export const ImportTableFromFileRoute = registerRoute({
  method: 'post',
  path: IMPORT_TABLE,
  description: 'create table from file',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(importOptionRoSchema) },
  responses: { 201: jsonResponse('Returns data about a table without records', tableVoSchema) },
  tags: ['import'],
});

/** For a large file the answer comes too late, and the call fails. Import large files with the stream. */
export const importTableFromFile = async (baseId: string, body: IImportOptionRo) =>
  apiClient.post<ITableVo>(urlBuilder(IMPORT_TABLE, { baseId }), body);
