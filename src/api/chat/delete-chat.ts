import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const CHAT_DELETE = '/base/{baseId}/chat/{chatId}/delete';

export const chatDeleteRoute = registerRoute({
  method: 'delete',
  path: CHAT_DELETE,
  description: 'Delete a chat',
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'Chat deleted' } },
  tags: ['chat'],
});

export const chatDelete = async (baseId: string, chatId: string) =>
  apiClient.delete<void>(urlBuilder(CHAT_DELETE, { baseId, chatId }));
