import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const CHAT_MARK_UNREAD = '/base/{baseId}/chat/{chatId}/unread';

export const chatMarkUnreadRoute = registerRoute({
  method: 'post',
  path: CHAT_MARK_UNREAD,
  description: 'Count the newest settled reply as unread again. Does nothing while no reply has settled.',
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'Chat marked as unread' } },
  tags: ['chat'],
});

export const markChatUnread = async (baseId: string, chatId: string) =>
  apiClient.post<void>(urlBuilder(CHAT_MARK_UNREAD, { baseId, chatId }));
