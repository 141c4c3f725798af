import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_ARCHIVED_CHAT = '/chat/archived/{chatId}';

export const deleteArchivedChatRoute = registerRoute({
  method: 'delete',
  path: DELETE_ARCHIVED_CHAT,
  description: "Delete an archived chat of the caller's for good, with all of its messages",
  request: { params: z.object({ chatId: z.string() }) },
  responses: { 200: { description: 'Chat deleted' } },
  tags: ['chat'],
});

export const deleteArchivedChat = async (chatId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_ARCHIVED_CHAT, { chatId }));
