import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatHistoryItemSchema } from './chat-history-item';
import { pageQuery } from '../page-query';

export const GET_CHAT_HISTORY = '/base/{baseId}/chat/history';
export const CHAT_HISTORY_MAX_PAGE_SIZE = 100;

export enum ChatHistoryScope {
  Mine = 'mine',
  Base = 'base',
}

export const getChatHistoryRoSchema = z.object({
  type: z
    .string()
    .optional()
    .meta({ description: 'One chat type or several, joined by commas; "general,sandboxAgent" when left out' }),
  scope: z
    .enum(ChatHistoryScope)
    .optional()
    .meta({ description: '"mine", the default, lists the chats of the caller; "base" those of the whole base' }),
  ...pageQuery(CHAT_HISTORY_MAX_PAGE_SIZE),
});
export type IGetChatHistoryRo = z.infer<typeof getChatHistoryRoSchema>;

export const getChatHistoryVoSchema = z.object({
  history: z.array(chatHistoryItemSchema),
  total: z.number().meta({ description: 'All chats that the filter matches' }),
});
export type IGetChatHistoryVo = z.infer<typeof getChatHistoryVoSchema>;

export const getChatHistoryRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_HISTORY,
  description: 'List the chats of a base',
  request: { params: z.object({ baseId: z.string() }), query: getChatHistoryRoSchema },
  responses: { 200: jsonResponse('A page of chats', getChatHistoryVoSchema) },
  tags: ['chat'],
});

export const getChatHistory = async (baseId: string, type?: string, query?: IGetChatHistoryRo) =>
  apiClient.get<IGetChatHistoryVo>(urlBuilder(GET_CHAT_HISTORY, { baseId }), { params: { type, ...query } });
