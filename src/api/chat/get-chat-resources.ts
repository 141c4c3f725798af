import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';
import { resourceOperationTypeSchema } from './resource-changes';

export const GET_CHAT_RESOURCES = '/base/{baseId}/chat/{chatId}/resources';

export const chatResourceTypeSchema = resourceOperationTypeSchema.extract([
  'table',
  'workflow',
  'routine',
  'app',
  'artifact',
]);
export type IChatResourceType = z.infer<typeof chatResourceTypeSchema>;

export const chatResourceSchema = z.object({
  resourceType: chatResourceTypeSchema,
  resourceId: z.string(),
  name: z.string(),
});
export type IChatResource = z.infer<typeof chatResourceSchema>;

export const chatResourcesVoSchema = z.object({ resources: z.array(chatResourceSchema) });
export type IChatResourcesVo = z.infer<typeof chatResourcesVoSchema>;

export const getChatResourcesRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_RESOURCES,
  description: 'List the resources that the chat created and that still exist, the oldest first',
  request: { params: chatParamsSchema },
  responses: { 200: jsonResponse('The resources', chatResourcesVoSchema) },
  tags: ['chat'],
});

export const getChatResources = async (baseId: string, chatId: string) =>
  apiClient.get<IChatResourcesVo>(urlBuilder(GET_CHAT_RESOURCES, { baseId, chatId }));
