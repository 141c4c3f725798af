import { HttpError } from '@/core/http-error';

import { type OnBaseProgress, readBaseStream } from '../base-stream';
import { jsonBody, registerRoute } from '../route';
import type { ICreateBaseVo } from './create-base';
import { duplicateBaseRoSchema, type IDuplicateBaseRo } from './duplicate-base';

export const DUPLICATE_BASE_STREAM = '/base/duplicate-stream';

export const DuplicateBaseStreamRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_BASE_STREAM,
  title: 'Duplicate project with progress',
  description: 'Copy a project into a space and follow the progress through server-sent events.',
  request: { body: jsonBody(duplicateBaseRoSchema) },
  responses: { 201: { description: 'A stream of progress events that ends with the copy' } },
  tags: ['base'],
});

/** The error for a refused copy has the text of the answer as its message, if that is no JSON. */
function toRequestError(text: string, status: number): HttpError {
  const unexplained = `Duplicate base failed: ${status}`;
  try {
    return new HttpError(JSON.parse(text) ?? unexplained, status);
  } catch {
    return new HttpError(text || unexplained, status);
  }
}

export const duplicateBaseStream = async (body: IDuplicateBaseRo, onProgress?: OnBaseProgress) =>
  readBaseStream<ICreateBaseVo>({
    method: 'POST',
    path: DUPLICATE_BASE_STREAM,
    body,
    toRequestError,
    noResult: 'Duplicate project stream ended without result',
    onProgress,
  });
