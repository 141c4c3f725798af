import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const CHAT_MARK_READ = '/base/{baseId}/chat/{chatId}/read';

export const chatMarkReadRoute = registerRoute({
  method: 'post',
  path: CHAT_MARK_READ,
  description: "Count the replies that have settled by now as read. Does nothing for a chat of someone else's.",
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'Chat marked as read' } },
  tags: ['chat'],
});

export const markChatRead = async (baseId: string, chatId: string) =>
  apiClient.post<void>(urlBuilder(CHAT_MARK_READ, { baseId, chatId }));
