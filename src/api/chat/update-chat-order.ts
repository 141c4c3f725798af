import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const CHAT_UPDATE_ORDER = '/base/{baseId}/chat/{chatId}/order';

export const chatUpdateOrderRoSchema = z.object({
  anchorId: z.string().meta({ description: 'The chat next to which the moved chat goes' }),
  position: z.enum(['before', 'after']),
});
export type IChatUpdateOrderRo = z.infer<typeof chatUpdateOrderRoSchema>;

export const chatUpdateOrderRoute = registerRoute({
  method: 'put',
  path: CHAT_UPDATE_ORDER,
  description:
    "Place a chat of the caller's by hand in the caller's own order of the base's chats. Chats that were never placed " +
    'come first, the newest first; the first placement freezes the order of all chats that are there.',
  request: { params: chatParamsSchema, body: jsonBody(chatUpdateOrderRoSchema) },
  responses: { 200: { description: 'Chat placed' } },
  tags: ['chat'],
});

export const updateChatOrder = async (baseId: string, chatId: string, body: IChatUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(CHAT_UPDATE_ORDER, { baseId, chatId }), body);
