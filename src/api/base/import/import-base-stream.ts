import { HttpError } from '@/core/http-error';

import { type IImportBaseRo, type IImportBaseVo, importBaseRoSchema, importSourceHeaders } from './import-base';
import { type IBaseStreamEvent, type OnBaseProgress, readBaseStream } from '../../base-stream';
import { jsonBody, registerRoute } from '../../route';
import { toSSERequestError } from '../../sse-stream';

export const IMPORT_BASE_STREAM = '/base/import-stream';

export const ImportBaseStreamRoute = registerRoute({
  method: 'post',
  path: IMPORT_BASE_STREAM,
  title: 'Import project with progress',
  summary: 'import a project with SSE progress events',
  description: 'Import a project and receive progress updates through server-sent events.',
  request: { body: jsonBody(importBaseRoSchema) },
  responses: { 200: { description: 'SSE stream with progress events and final result' } },
  tags: ['base'],
});

function toImportError({ message, code, status, localization, details }: IBaseStreamEvent): HttpError {
  const data = { ...(localization ? { localization } : undefined), ...(details as object) };
  const error = { message: message?.trim() || 'Import project failed', code: (code as string) || undefined, data };
  return new HttpError(error, (status as number) ?? 500);
}

/** `onV2Flag` is called first. It is told whether the server uses its second implementation for this import. */
export const importBaseStream = async (
  body: IImportBaseRo,
  onProgress?: OnBaseProgress,
  onV2Flag?: (isV2: boolean) => void,
) =>
  readBaseStream<IImportBaseVo>({
    method: 'POST',
    path: IMPORT_BASE_STREAM,
    headers: importSourceHeaders,
    body,
    toRequestError: (text, status) => toSSERequestError(text, status, 'Import base failed'),
    toEventError: toImportError,
    onResponse: ({ headers }) => onV2Flag?.(headers.get('x-orvane-v2') === 'true'),
    noResult: 'Import project stream ended without result',
    onProgress,
  });
