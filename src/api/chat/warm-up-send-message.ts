import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const WARMUP_SEND_MESSAGE = '/base/{baseId}/chat/{chatId}/warmup';

export const warmupSendMessageRoSchema = z.object({
  model: z.string().optional().meta({ description: 'The model to prepare for' }),
});
export type IWarmupSendMessageRo = z.infer<typeof warmupSendMessageRoSchema>;

export const warmupSendMessageVoSchema = z.object({ warmed: z.boolean() });
export type IWarmupSendMessageVo = z.infer<typeof warmupSendMessageVoSchema>;

export const warmupSendMessageRoute = registerRoute({
  method: 'post',
  path: WARMUP_SEND_MESSAGE,
  description: 'Prepare a chat for a message that is about to be sent',
  request: { params: chatParamsSchema, body: jsonBody(warmupSendMessageRoSchema.optional()) },
  responses: { 200: { description: 'Whether the chat was warmed up' } },
  tags: ['chat'],
});

export const warmupSendMessage = async (baseId: string, chatId: string, model?: string) =>
  apiClient.post<IWarmupSendMessageVo>(
    urlBuilder(WARMUP_SEND_MESSAGE, { baseId, chatId }),
    model ? { model } : undefined,
  );
