import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const APP_OPEN_NEW_CHAT = '/base/{baseId}/app/{appId}/chat/new';

export const openNewChatVoSchema = z.object({ success: z.boolean() });
export type IOpenNewChatVo = z.infer<typeof openNewChatVoSchema>;

/** Gives the app a fresh builder chat, which its record then names. */
export const openNewChat = async (baseId: string, appId: string) =>
  apiClient.post<IOpenNewChatVo>(urlBuilder(APP_OPEN_NEW_CHAT, { baseId, appId }));
