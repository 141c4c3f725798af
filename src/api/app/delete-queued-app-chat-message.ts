import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_CHAT_QUEUE_MESSAGE = '/base/{baseId}/app/{appId}/chat/queue/{messageId}';

export const deleteQueuedAppChatMessage = async (baseId: string, appId: string, messageId: string) =>
  apiClient.delete<void>(urlBuilder(APP_CHAT_QUEUE_MESSAGE, { baseId, appId, messageId }));
