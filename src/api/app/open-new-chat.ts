import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_OPEN_NEW_CHAT = '/base/{baseId}/app/{appId}/chat/new';

export const openNewChatVoSchema = z.object({ success: z.boolean() });
export type IOpenNewChatVo = z.infer<typeof openNewChatVoSchema>;

/** Begins a new builder chat for the app. Read the app again to learn the id of the chat. */
export const openNewChat = async (baseId: string, appId: string) =>
  apiClient.post<IOpenNewChatVo>(urlBuilder(APP_OPEN_NEW_CHAT, { baseId, appId }));
