import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_CHAT_STEER = '/base/{baseId}/app/{appId}/chat/steer';

export const appChatSteerRoSchema = z.object({ queuedMessageId: z.string() });
export type IAppChatSteerRo = z.infer<typeof appChatSteerRoSchema>;

/**
 * Puts a waiting message into the reply that is being written. This has worked only if the answer has `accepted: true`.
 */
export const steerAppChat = async (baseId: string, appId: string, body: IAppChatSteerRo) =>
  apiClient.post<{ accepted?: unknown }>(urlBuilder(APP_CHAT_STEER, { baseId, appId }), body);
