/*
 * Sends a message to an app's chat and returns a single answer with the chat's id and the outcome.
 */
import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import { appChatRoSchema } from './app-chat';

export const APP_CHAT_TRIGGER = '/base/{baseId}/app/{appId}/chat/trigger';

/**
 * Derived from the app chat body, so changes there carry over, except for `streaming`, which this
 * call doesn't take.
 */
export const appChatTriggerRoSchema = appChatRoSchema.omit({ streaming: true }).extend({
  sendMode: z
    .enum(['queue', 'steer'])
    .optional()
    .meta({ description: 'While a reply is running: wait behind it, or steer it' }),
});
export type IAppChatTriggerRo = z.infer<typeof appChatTriggerRoSchema>;

/**
 * `queued` and `steered` may be missing, so undefined must not be read as an explicit false. The
 * message and generation ids need a check too.
 */
export const appChatTriggerVoSchema = z.object({
  success: z.boolean(),
  message: z.string().optional().meta({ description: 'What the server says about the outcome' }),
  appId: z.string(),
  chatId: z.string(),
  messageId: z.string().optional(),
  generationId: z.string().optional(),
  queued: z.boolean().optional(),
  steered: z.boolean().optional(),
});
export type IAppChatTriggerVo = z.infer<typeof appChatTriggerVoSchema>;

export const triggerAppChat = async (baseId: string, appId: string, body: IAppChatTriggerRo) =>
  apiClient.post<IAppChatTriggerVo>(urlBuilder(APP_CHAT_TRIGGER, { baseId, appId }), body);
