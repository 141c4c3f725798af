import type { AxiosRequestConfig } from 'axios';
import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';
import type {
  IChatGenerationDurableState,
  IChatGenerationRecommendedAction,
  IChatGenerationTransportState,
} from './generation-state';

export const GET_CHAT_GENERATION_STATUS = '/base/{baseId}/chat/{chatId}/generation/status';

export interface IChatGenerationStatus {
  generationState: IChatGenerationDurableState;
  transportState: IChatGenerationTransportState;
  recommendedAction: IChatGenerationRecommendedAction;
  /** The id of the message that holds the reply. */
  messageId?: string;
  queue?: { queuedCount: number; paused: boolean };
  waitingOnUser?: boolean;
  updatedAt?: string;
}

export const getChatGenerationStatusRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_GENERATION_STATUS,
  description: "Get the durable state of the chat's reply",
  request: {
    params: chatParamsSchema,
    query: z.object({
      streamInstanceId: z.string().optional().meta({ description: 'The stream that the client last read from' }),
    }),
  },
  responses: { 200: { description: 'The generation status' } },
  tags: ['chat'],
});

export const getChatGenerationStatus = async (
  baseId: string,
  chatId: string,
  streamInstanceId?: string,
  config?: AxiosRequestConfig,
) =>
  apiClient.get<IChatGenerationStatus>(urlBuilder(GET_CHAT_GENERATION_STATUS, { baseId, chatId }), {
    ...(streamInstanceId && { params: { streamInstanceId } }),
    ...config,
  });
