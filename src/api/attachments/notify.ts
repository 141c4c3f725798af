import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { SHARE_ID_HEADER } from './share-id-header';

export const NOTIFY_URL = '/attachments/notify/{token}';

export const notifyVoSchema = z.object({
  token: z.string().meta({ description: 'Token for the uploaded file', example: 'xxxxxxxxxxxx' }),
  size: z.number().meta({ description: 'File size in bytes', example: 1024 }),
  url: z.string().meta({ description: 'URL of the uploaded file', example: '/api/attachments/read/chat/xxxxxxxxxxxx' }),
  path: z.string().meta({ description: 'file path', example: 'chat/xxxxxxxxxxxx' }),
  mimetype: z.string().meta({ description: 'MIME type of the uploaded file', example: 'image/png' }),
  width: z.number().optional().meta({ description: 'Image width of the uploaded file', example: 100 }),
  height: z.number().optional().meta({ description: 'Image height of the uploaded file', example: 100 }),
  presignedUrl: z.string().meta({ description: 'Preview url', example: 'https://files.example/chat/xxxxxxxxxxxx' }),
});
export type INotifyVo = z.infer<typeof notifyVoSchema>;

export const NotifyRoute = registerRoute({
  method: 'post',
  path: NOTIFY_URL,
  description: 'Tell the server that a file was uploaded, and get its description.',
  request: { params: z.object({ token: z.string() }), query: z.object({ filename: z.string().optional() }) },
  responses: { 201: jsonResponse('The stored file', notifyVoSchema) },
  tags: ['attachments'],
});

export const notify = async (token: string, shareId?: string, filename?: string) =>
  apiClient.post<INotifyVo>(urlBuilder(NOTIFY_URL, { token }), undefined, {
    params: { filename },
    headers: { [SHARE_ID_HEADER]: shareId },
  });
