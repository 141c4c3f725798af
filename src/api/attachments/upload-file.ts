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
 * Sends a file with the headers that the signature asks for. The method is PUT, as storage services expect it; the
 * server also accepts POST. The header for a share comes from `shareId` alone.
 */
export const uploadFile = async (
  token: string,
  file: Blob | ArrayBuffer | Uint8Array,
  headers: Record<string, unknown> = {},
  shareId?: string,
) =>
  apiClient.put<void>(
    UPLOAD_FILE_URL.replace('{token}', () => token),
    // A view shows only a part of a buffer, but axios would send the whole buffer.
    ArrayBuffer.isView(file) ? new Uint8Array(file).buffer : file,
    {
      headers: AxiosHeaders.from(headers as RawAxiosHeaders)
        // Otherwise axios would give the file the content type of a form.
        .setContentType((file instanceof Blob && file.type) || 'application/octet-stream', false)
        .set(SHARE_ID_HEADER, shareId, true),
    },
  );
