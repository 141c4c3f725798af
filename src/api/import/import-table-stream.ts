import { z } from 'zod';

import { finishProgress } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createImportStreamError, type IImportStreamEvent, type IImportStreamOptions } from './import-stream';
import { type IImportOptionRo, IMPORT_TABLE, importOptionRoSchema } from './import-table';

export const IMPORT_TABLE_STREAM = `${IMPORT_TABLE}/stream` as const;

export const ImportTableFromFileStreamRoute = registerRoute({
  method: 'post',
  path: IMPORT_TABLE_STREAM,
  summary: 'Create tables from a file with SSE progress',
  description: 'Create one table per worksheet and stream realtime import progress for each committed row batch.',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(importOptionRoSchema) },
  responses: { 200: { description: 'SSE stream with import progress events and the created tables' } },
  tags: ['import'],
});

export const importTableFromFileStream = async (
  baseId: string,
  body: IImportOptionRo,
  options?: IImportStreamOptions,
) =>
  finishProgress<IImportStreamEvent>(
    { name: 'Import table stream', method: 'POST', path: urlBuilder(IMPORT_TABLE_STREAM, { baseId }), body },
    options,
    createImportStreamError,
  );
