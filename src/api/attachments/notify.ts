import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { SHARE_ID_HEADER } from './share-id-header';

export const NOTIFY_URL = '/attachments/notify/{token}';

export const notifyVoSchema = z.object({
  token: z.string(),
  size: z.number().meta({ description: 'The size of the file in bytes' }),
  url: z.string().meta({ description: 'The address of the stored file; may be a path' }),
  path: z.string().meta({ description: 'Where the file lies in the storage' }),
  mimetype: z.string(),
  width: z.number().optional().meta({ description: 'The width of an image' }),
  height: z.number().optional().meta({ description: 'The height of an image' }),
  presignedUrl: z.string().meta({ description: 'An address at which the file can be seen' }),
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
