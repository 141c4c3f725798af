import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { toBlob } from '../../to-blob';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';

export const IMPORT_APP_CODE = '/base/{baseId}/app/{appId}/import-code';

/** The largest archive that the server accepts, in bytes. */
export const APP_IMPORT_ZIP_MAX_BYTES = 20 * 1024 * 1024;

export const importAppCodeVoSchema = z.object({
  version: z.number(),
  filesCount: z.number(),
  previewUrl: z.string().optional(),
});
export type IImportAppCodeVo = z.infer<typeof importAppCodeVoSchema>;

const formSchema = z.object({ file: z.any().meta({ description: 'ZIP file containing source code' }) });

export const ImportCodeRoute = registerRoute({
  method: 'post',
  path: IMPORT_APP_CODE,
  title: 'Post project app import code',
  description: 'Import app source code from a ZIP file',
  request: { params: appParamsSchema, body: { content: { 'multipart/form-data': { schema: formSchema } } } },
  responses: { 200: jsonResponse('Source code imported successfully', importAppCodeVoSchema) },
  tags: ['app'],
});

export async function importAppCode(baseId: string, appId: string, file: Blob | Uint8Array) {
  const form = new FormData();
  form.append('file', toBlob(file));
  return apiClient.post<IImportAppCodeVo>(urlBuilder(IMPORT_APP_CODE, { baseId, appId }), form, {
    headers: { 'Content-Type': 'multipart/form-data' },
  });
}
