import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CHAT_RESOLVE_ATTACHMENTS = '/base/{baseId}/chat/resolve-attachments';

export const chatResolveAttachmentsRoSchema = z.object({
  tokens: z.array(z.string()).min(1),
  nameHints: z
    .record(z.string(), z.string())
    .optional()
    .meta({ description: 'By token, the name that the resolved attachment gets' }),
});
export type IChatResolveAttachmentsRo = z.infer<typeof chatResolveAttachmentsRoSchema>;

export const resolvedAttachmentSchema = z.object({
  token: z.string(),
  url: z.string().meta({ description: 'The presigned URL' }),
  name: z.string().optional(),
  mimetype: z.string().optional(),
  path: z.string().optional(),
  size: z.number().optional(),
});
export type IResolvedAttachment = z.infer<typeof resolvedAttachmentSchema>;

export const chatResolveAttachmentsVoSchema = z.object({
  success: z.boolean(),
  attachments: z.array(resolvedAttachmentSchema).optional(),
  error: z.string().optional(),
});
export type IChatResolveAttachmentsVo = z.infer<typeof chatResolveAttachmentsVoSchema>;

export const chatResolveAttachmentsRoute = registerRoute({
  method: 'post',
  path: CHAT_RESOLVE_ATTACHMENTS,
  title: 'Resolve attachments',
  description: 'Resolve attachment tokens to presigned URLs',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(chatResolveAttachmentsRoSchema) },
  responses: { 200: jsonResponse('The attachments with their URLs', chatResolveAttachmentsVoSchema) },
  tags: ['chat'],
});

export const chatResolveAttachments = async (baseId: string, body: IChatResolveAttachmentsRo) =>
  apiClient.post<IChatResolveAttachmentsVo>(urlBuilder(CHAT_RESOLVE_ATTACHMENTS, { baseId }), body);
