import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const STOP_CHAT_STREAM = '/base/{baseId}/chat/{chatId}/stop';

export const stopChatStreamRoute = registerRoute({
  method: 'post',
  path: STOP_CHAT_STREAM,
  description: "Stop the chat's running reply for good, and pause its send queue",
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'Reply stopped' } },
  tags: ['chat'],
});

export const stopChatStream = async (baseId: string, chatId: string) =>
  apiClient.post<void>(urlBuilder(STOP_CHAT_STREAM, { baseId, chatId }));
