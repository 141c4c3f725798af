/*
 * Cancels the running chat of an app with a POST without a body.
 */
import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_CHAT_STOP = '/base/{baseId}/app/{appId}/chat/cancel';

export const stopAppChat = async (baseId: string, appId: string) =>
  apiClient.post<void>(urlBuilder(APP_CHAT_STOP, { baseId, appId }));
