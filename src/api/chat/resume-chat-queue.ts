import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CHAT_QUEUE_RESUME = '/base/{baseId}/chat/{chatId}/queue/resume';

export const chatQueueResumeRoute = registerRoute({
  method: 'post',
  path: CHAT_QUEUE_RESUME,
  description: 'Send queued messages again by themselves, after a stop has paused the queue',
  responses: { 200: { description: 'Queue resumed' } },
  tags: ['chat'],
});

export const resumeChatQueue = async (baseId: string, chatId: string) =>
  apiClient.post<void>(urlBuilder(CHAT_QUEUE_RESUME, { baseId, chatId }));
