import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CHAT_QUEUE_MESSAGE = '/base/{baseId}/chat/{chatId}/queue/{messageId}';

export const chatQueueDeleteRoute = registerRoute({
  method: 'delete',
  path: CHAT_QUEUE_MESSAGE,
  description: "Remove a message that still waits in the chat's send queue",
  responses: { 200: { description: 'Message removed' } },
  tags: ['chat'],
});

export const deleteQueuedChatMessage = async (baseId: string, chatId: string, messageId: string) =>
  apiClient.delete<void>(urlBuilder(CHAT_QUEUE_MESSAGE, { baseId, chatId, messageId }));
