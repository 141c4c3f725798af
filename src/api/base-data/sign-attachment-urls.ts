import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const SIGN_ATTACHMENT_URLS_BASE = '/base/{baseId}/sign-attachment-urls';

export const signAttachmentUrlsRoSchema = z.object({
  attachments: z
    .array(
      z.object({
        path: z.string().meta({ description: 'The file path of the attachment' }),
        token: z.string().meta({ description: 'The access token for the attachment' }),
        mimetype: z.string().optional().meta({ description: 'The MIME type of the attachment', example: 'image/png' }),
      }),
    )
    .meta({ description: 'List of attachments to sign' }),
});
export type ISignAttachmentUrlsRo = z.infer<typeof signAttachmentUrlsRoSchema>;

export const signAttachmentUrlsVoSchema = z.object({
  attachments: z
    .array(
      z.object({
        token: z.string().meta({ description: 'The original attachment token' }),
        url: z.string().meta({ description: 'The signed URL for the attachment' }),
      }),
    )
    .meta({ description: 'List of signed attachments with their tokens and URLs' }),
});
export type ISignAttachmentUrlsVo = z.infer<typeof signAttachmentUrlsVoSchema>;

export const SignAttachmentUrlsRoute = registerRoute({
  method: 'post',
  path: SIGN_ATTACHMENT_URLS_BASE,
  title: 'Sign project attachment URLs',
  summary: 'Sign attachment URLs',
  description: 'Generate signed URLs for attachment files in a project.',
  request: {
    params: z.object({ baseId: z.string().meta({ description: 'The project ID' }) }),
    body: jsonBody(signAttachmentUrlsRoSchema),
  },
  responses: { 200: jsonResponse('URLs signed successfully', signAttachmentUrlsVoSchema) },
  tags: ['base'],
});

export const signAttachmentUrls = async (baseId: string, body: ISignAttachmentUrlsRo) =>
  apiClient.post<ISignAttachmentUrlsVo>(urlBuilder(SIGN_ATTACHMENT_URLS_BASE, { baseId }), body);
