import type { AxiosRequestConfig } from 'axios';
import { z } from 'zod';

import { apiClient } from '../api-client';
import type { IChatGenerationStatus } from '../chat/get-chat-generation-status';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';

export const GET_APP_CHAT_GENERATION_STATUS = '/base/{baseId}/app/{appId}/chat/generation/status';

export const getAppChatGenerationStatusRoute = registerRoute({
  method: 'get',
  path: GET_APP_CHAT_GENERATION_STATUS,
  description: 'Get durable App Builder generation status',
  request: { params: appParamsSchema, query: z.object({ streamInstanceId: z.string().optional() }) },
  responses: { 200: { description: 'Durable App Builder generation status' } },
  tags: ['app'],
});

export const getAppChatGenerationStatus = async (
  baseId: string,
  appId: string,
  streamInstanceId?: string,
  options?: AxiosRequestConfig,
) =>
  apiClient.get<IChatGenerationStatus>(urlBuilder(GET_APP_CHAT_GENERATION_STATUS, { baseId, appId }), {
    ...(streamInstanceId && { params: { streamInstanceId } }),
    ...options,
  });
