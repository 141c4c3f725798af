import { z } from 'zod';

import { apiClient } from '../api-client';
import { pageQuery } from '../page-query';
import { jsonResponse, registerRoute } from '../route';

export const GET_ARCHIVED_CHATS = '/chat/archived';
export const ARCHIVED_CHATS_PAGE_SIZE = 50;
export const ARCHIVED_CHATS_MAX_PAGE_SIZE = 200;

export const getArchivedChatsRoSchema = z.object(pageQuery(ARCHIVED_CHATS_MAX_PAGE_SIZE));
export type IGetArchivedChatsRo = z.infer<typeof getArchivedChatsRoSchema>;

export const archivedChatItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  type: z.string().optional(),
  baseId: z.string(),
  baseName: z.string(),
  baseIcon: z.string().optional(),
  archivedTime: z.string(),
  createdTime: z.string(),
  lastModifiedTime: z.string().optional(),
});
export type IArchivedChatItem = z.infer<typeof archivedChatItemSchema>;

export const getArchivedChatsVoSchema = z.object({ archived: z.array(archivedChatItemSchema), total: z.number() });
export type IGetArchivedChatsVo = z.infer<typeof getArchivedChatsVoSchema>;

export const getArchivedChatsRoute = registerRoute({
  method: 'get',
  path: GET_ARCHIVED_CHATS,
  description: "List the caller's archived chats of every base that the caller can still open, the latest first",
  request: { query: getArchivedChatsRoSchema },
  responses: { 200: jsonResponse('A page of archived chats', getArchivedChatsVoSchema) },
  tags: ['chat'],
});

export const getArchivedChats = async (query?: IGetArchivedChatsRo) =>
  apiClient.get<IGetArchivedChatsVo>(GET_ARCHIVED_CHATS, { params: query });
