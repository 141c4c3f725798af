import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const CLEAR_CHAT_MESSAGES = '/base/{baseId}/chat/{chatId}/messages';

export const clearChatMessagesRoute = registerRoute({
  method: 'delete',
  path: CLEAR_CHAT_MESSAGES,
  description: 'Delete every message of a chat; the chat itself stays',
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'Messages deleted' } },
  tags: ['chat'],
});

export const clearChatMessages = async (baseId: string, chatId: string) =>
  apiClient.delete<void>(urlBuilder(CLEAR_CHAT_MESSAGES, { baseId, chatId }));
