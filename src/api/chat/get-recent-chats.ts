import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { chatHistoryItemSchema } from './chat-history-item';
import { pageQuery } from '../page-query';

export const GET_RECENT_CHATS = '/chat/recent';
export const RECENT_CHATS_PAGE_SIZE = 30;
export const RECENT_CHATS_MAX_PAGE_SIZE = 100;

export const getRecentChatsRoSchema = z.object({
  spaceId: z.string().optional().meta({ description: 'Only chats of this space' }),
  type: z
    .string()
    .optional()
    .meta({ description: 'One chat type or several, joined by commas; all that the caller opened when left out' }),
  ...pageQuery(RECENT_CHATS_MAX_PAGE_SIZE),
});
export type IGetRecentChatsRo = z.infer<typeof getRecentChatsRoSchema>;

export const recentChatItemSchema = chatHistoryItemSchema.extend({
  baseId: z.string(),
  baseName: z.string(),
  baseIcon: z.string().optional(),
});
export type IRecentChatItem = z.infer<typeof recentChatItemSchema>;

export const getRecentChatsVoSchema = z.object({ list: z.array(recentChatItemSchema), total: z.number() });
export type IGetRecentChatsVo = z.infer<typeof getRecentChatsVoSchema>;

export const getRecentChatsRoute = registerRoute({
  method: 'get',
  path: GET_RECENT_CHATS,
  description: "List the caller's chats of every base that the caller can open, the most recently active first",
  request: { query: getRecentChatsRoSchema },
  responses: { 200: jsonResponse('A page of chats', getRecentChatsVoSchema) },
  tags: ['chat'],
});

export const getRecentChats = async (query?: IGetRecentChatsRo) =>
  apiClient.get<IGetRecentChatsVo>(GET_RECENT_CHATS, { params: query });
