import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import type { ChatType } from './chat-type';

export const CREATE_CHAT = '/base/{baseId}/chat/create';

export const createChatRoute = registerRoute({
  method: 'post',
  path: CREATE_CHAT,
  description: 'Create a chat',
  request: {
    params: z.object({ baseId: z.string() }),
    body: jsonBody(
      z.object({
        baseId: z.string().optional(),
        type: z.string().optional(),
        resourceId: z.string().optional().meta({ description: 'The resource that the chat is bound to' }),
        id: z.string().optional(),
      }),
    ),
  },
  responses: { 201: { description: 'Chat created' } },
  tags: ['chat'],
});

export const createNewChat = async (baseId: string, type?: ChatType, resourceId?: string, id?: string) =>
  apiClient.post<{ chatId: string }>(urlBuilder(CREATE_CHAT, { baseId }), { type, resourceId, id });
