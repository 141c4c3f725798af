/*
 * Asks the server, with a POST without a body, to resume an app's chat queue.
 */
import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_CHAT_QUEUE_RESUME = '/base/{baseId}/app/{appId}/chat/queue/resume';

export const resumeAppChatQueue = async (baseId: string, appId: string) =>
  apiClient.post<void>(urlBuilder(APP_CHAT_QUEUE_RESUME, { baseId, appId }));
