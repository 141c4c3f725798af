import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_SESSION_MESSAGES = '/admin/sandbox/sessions/{principalId}/messages';

export const getSessionMessagesQuerySchema = z.object({
  limit: z.coerce.number<number>().optional(),
  before: z.string().optional(),
  chatId: z.string().optional(),
});
export type IGetSessionMessagesQuery = z.input<typeof getSessionMessagesQuerySchema>;

export const sessionMessageSchema = z.object({
  id: z.string(),
  chatId: z.string(),
  role: z.string(),
  parts: z.array(z.unknown()),
  createdTime: z.string(),
  createdBy: z.string(),
  metadata: z.unknown().optional(),
});

export const sessionMessagesResponseSchema = z.object({
  messages: z.array(sessionMessageSchema),
  hasMore: z.boolean().optional(),
});
export type ISessionMessagesResponse = z.infer<typeof sessionMessagesResponseSchema>;

export const getSessionMessagesRoute = registerRoute({
  method: 'get',
  path: GET_SESSION_MESSAGES,
  description: 'Get chat messages for a sandbox principal (admin)',
  request: { params: z.object({ principalId: z.string() }), query: getSessionMessagesQuerySchema },
  responses: { 200: jsonResponse('Get chat messages for a sandbox principal (admin)', sessionMessagesResponseSchema) },
  tags: ['admin', 'sandbox'],
});

export const getSessionMessages = async (principalId: string, query?: IGetSessionMessagesQuery) =>
  apiClient.get<ISessionMessagesResponse>(urlBuilder(GET_SESSION_MESSAGES, { principalId }), { params: query });
