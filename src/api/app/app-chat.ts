import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

/**
 * This path accepts two kinds of request. This one is answered in JSON. One with `messages` is answered with the reply,
 * as a stream of events.
 */
export const APP_CHAT = '/base/{baseId}/app/{appId}/chat';

/** Continues the stream of a reply that is still being written. */
export const APP_CHAT_STREAM = '/base/{baseId}/app/{appId}/chat/stream';

export const appChatAttachmentSchema = z.object({
  url: z.string(),
  name: z.string().optional(),
  mimetype: z.string().optional(),
  size: z.number().optional(),
  token: z.string().optional(),
  path: z.string().optional(),
});
export type IAppChatAttachment = z.infer<typeof appChatAttachmentSchema>;

export const appChatRoSchema = z.object({
  message: z.string(),
  streaming: z.boolean().optional(),
  attachments: z.array(appChatAttachmentSchema).optional(),
  tables: z.array(z.string()).optional().meta({ description: 'Table ids' }),
  model: z.string().optional(),
});
export type IAppChatRo = z.infer<typeof appChatRoSchema>;

export const appChatVoSchema = z.object({
  success: z.boolean(),
  chatId: z.string().optional(),
  previewUrl: z.string().optional(),
});
export type IAppChatVo = z.infer<typeof appChatVoSchema>;

export const appChat = async (baseId: string, appId: string, body: IAppChatRo) =>
  apiClient.post<IAppChatVo>(urlBuilder(APP_CHAT, { baseId, appId }), body);
