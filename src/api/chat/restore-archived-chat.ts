import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const RESTORE_ARCHIVED_CHAT = '/chat/archived/{chatId}/restore';

export const restoreArchivedChatRoute = registerRoute({
  method: 'post',
  path: RESTORE_ARCHIVED_CHAT,
  description: "Put an archived chat of the caller's back into its base",
  request: { params: z.object({ chatId: z.string() }) },
  responses: { 200: { description: 'Chat restored' } },
  tags: ['chat'],
});

export const restoreArchivedChat = async (chatId: string) =>
  apiClient.post<void>(urlBuilder(RESTORE_ARCHIVED_CHAT, { chatId }));
