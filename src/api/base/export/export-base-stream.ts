import { type OnBaseProgress, readBaseStream } from '../../base-stream';
import { registerRoute } from '../../route';
import { toSSERequestError } from '../../sse-stream';
import { urlBuilder } from '../../url';
import { baseParamsSchema } from '../base-params';
import { exportBaseQuerySchema, type IExportBaseOptions } from './export-base';

export const EXPORT_BASE_STREAM = '/base/{baseId}/export-stream';

export const ExportBaseStreamRoute = registerRoute({
  method: 'get',
  path: EXPORT_BASE_STREAM,
  title: 'Export project with progress',
  description: 'Export a project and follow the progress through server-sent events.',
  request: { params: baseParamsSchema, query: exportBaseQuerySchema },
  responses: { 200: { description: 'SSE stream with progress events and final export result' } },
  tags: ['base'],
});

export const exportBaseStream = async (
  baseId: string,
  { includeData = true }: IExportBaseOptions = {},
  onProgress?: OnBaseProgress,
) =>
  readBaseStream<unknown>({
    method: 'GET',
    path: `${urlBuilder(EXPORT_BASE_STREAM, { baseId })}?includeData=${includeData}`,
    toRequestError: (text, status) => toSSERequestError(text, status, 'Export base failed'),
    noResult: 'Export project stream ended without result',
    onProgress,
  });
