import { z } from 'zod';

import { finishProgress } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createImportStreamError, type IImportStreamEvent, type IImportStreamOptions } from './import-stream';
import { type IInplaceImportOptionRo, INPLACE_IMPORT_TABLE, inplaceImportOptionRoSchema } from './inplace-import-table';

export const INPLACE_IMPORT_TABLE_STREAM = `${INPLACE_IMPORT_TABLE}/stream` as const;

export const inplaceImportTableFromFileStreamRoute = registerRoute({
  method: 'patch',
  path: INPLACE_IMPORT_TABLE_STREAM,
  summary: 'Import records into an existing table with SSE progress',
  description:
    'Append records from a file into an existing table and stream realtime import progress for each committed row batch.',
  request: {
    params: z.object({ baseId: z.string(), tableId: z.string() }),
    body: jsonBody(inplaceImportOptionRoSchema),
  },
  responses: { 200: { description: 'SSE stream with import progress events and the imported row count' } },
  tags: ['import'],
});

export const inplaceImportTableFromFileStream = async (
  baseId: string,
  tableId: string,
  body: IInplaceImportOptionRo,
  options?: IImportStreamOptions,
) =>
  finishProgress<IImportStreamEvent>(
    {
      name: 'Inplace import stream',
      method: 'PATCH',
      path: urlBuilder(INPLACE_IMPORT_TABLE_STREAM, { baseId, tableId }),
      body,
    },
    options,
    createImportStreamError,
  );
