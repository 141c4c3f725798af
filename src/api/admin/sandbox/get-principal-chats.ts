import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_PRINCIPAL_CHATS = '/admin/sandbox/sessions/{principalId}/chats';

export const principalChatSchema = z.object({
  id: z.string(),
  name: z.string().nullable(),
  type: z.string(),
  createdTime: z.string(),
  messageCount: z.number(),
});

export const principalChatsResponseSchema = z.object({ chats: z.array(principalChatSchema) });
export type IPrincipalChatsResponse = z.infer<typeof principalChatsResponseSchema>;

export const getPrincipalChatsRoute = registerRoute({
  method: 'get',
  path: GET_PRINCIPAL_CHATS,
  description: 'List all chats for a sandbox principal (admin)',
  request: { params: z.object({ principalId: z.string() }) },
  responses: { 200: jsonResponse('List all chats for a sandbox principal (admin)', principalChatsResponseSchema) },
  tags: ['admin', 'sandbox'],
});

export const getPrincipalChats = async (principalId: string) =>
  apiClient.get<IPrincipalChatsResponse>(urlBuilder(GET_PRINCIPAL_CHATS, { principalId }));
