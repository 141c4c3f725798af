import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatMessageParamsSchema } from './chat-params';
import type { IChatMessageMetadata } from './message-metadata';

export const GET_MESSAGE_METADATA = '/base/{baseId}/chat/{chatId}/messages/{messageId}/metadata';

export const getMessageMetadataRoute = registerRoute({
  method: 'get',
  path: GET_MESSAGE_METADATA,
  description: "Get one message's metadata: usage, credit and context window",
  request: { params: chatMessageParamsSchema },
  responses: { 200: { description: "The message's metadata" } },
  tags: ['chat'],
});

export const getMessageMetadata = async (
  baseId: string,
  chatId: string,
  messageId: string,
  options?: { debugTiming?: boolean },
) =>
  apiClient.get<IChatMessageMetadata>(
    urlBuilder(GET_MESSAGE_METADATA, { baseId, chatId, messageId }),
    options?.debugTiming ? { params: { debugTiming: 'true' } } : undefined,
  );
