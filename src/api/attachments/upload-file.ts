import { AxiosHeaders, type RawAxiosHeaders } from 'axios';
import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { SHARE_ID_HEADER } from './share-id-header';

export const UPLOAD_FILE_URL = '/attachments/upload/{token}';

export const UploadFileRoute = registerRoute({
  method: 'post',
  path: UPLOAD_FILE_URL,
  description: 'Upload the bytes of a file.',
  request: {
    params: z.object({ token: z.string() }),
    body: {
      content: { 'application/json': { schema: z.string().meta({ format: 'binary' }) } },
      required: true,
      description: 'upload attachment',
    },
  },
  responses: { 201: { description: 'Upload successful' } },
  tags: ['attachments'],
});

/**
 * Takes the headers that the signature asks for. Sends PUT, as storages expect it; the server takes both methods. Only
 * `shareId` decides the header of the share.
 */
export const uploadFile = async (
  token: string,
  file: Blob | ArrayBuffer | Uint8Array,
  headers: Record<string, unknown> = {},
  shareId?: string,
) =>
  apiClient.put<void>(
    UPLOAD_FILE_URL.replace('{token}', () => token),
    // Of a view, axios would send all that lies behind it.
    ArrayBuffer.isView(file) ? new Uint8Array(file).buffer : file,
    {
      headers: AxiosHeaders.from(headers as RawAxiosHeaders)
        // Without a type of its own, axios would call the bytes a form.
        .setContentType((file instanceof Blob && file.type) || 'application/octet-stream', false)
        .set(SHARE_ID_HEADER, shareId, true),
    },
  );
