import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';
import { knownParts } from './known-parts';
import type { IChatMessageMetadata } from './message-metadata';
import type { IUpdateMessageFeedbackRo } from './update-message-feedback';

export const GET_CHAT_MESSAGES = '/base/{baseId}/chat/{chatId}/messages';

export interface IStoredChatMessage {
  id: string;
  chatId: string;
  role: 'user' | 'assistant';
  parts: unknown[];
  createdTime: string;
  metadata?: IChatMessageMetadata;
  feedback?: IUpdateMessageFeedbackRo | null;
  createdBy: string;
}

export interface IChatMessagesPage {
  /** The messages of the page, the oldest first. */
  messages: IStoredChatMessage[];
  /** Whether there are older messages than these. */
  hasMore?: boolean;
  /** The authors of the messages, by their user ids. */
  users?: Record<string, { name: string; avatar?: string | null }>;
  /** Messages of users that wait while a reply is being written. Only the newest page has them. */
  queued?: IStoredChatMessage[];
}

export interface IGetChatMessagesQuery {
  limit?: number;
  /** The id of the oldest message that the client has. The page ends with the message before it. */
  before?: string;
}

export const getChatMessagesRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_MESSAGES,
  description: "Get a page of the chat's messages",
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'The messages, the oldest first' } },
  tags: ['chat'],
});

const withKnownParts = (message: IStoredChatMessage) => ({ ...message, parts: knownParts(message.parts) });

/**
 * Leaves out parts of messages that have no valid form. The server keeps what agents write without a check, and a
 * single such part would break the display of the whole chat.
 */
export async function getChatMessages(
  baseId: string,
  chatId: string,
  query?: IGetChatMessagesQuery,
  { signal }: { signal?: AbortSignal } = {},
) {
  const response = await apiClient.get<IChatMessagesPage>(urlBuilder(GET_CHAT_MESSAGES, { baseId, chatId }), {
    params: query,
    signal,
  });
  const page = response.data;
  if (!Array.isArray(page?.messages)) return response;
  const data: IChatMessagesPage = {
    ...page,
    messages: page.messages.map(withKnownParts),
    ...(page.queued && { queued: page.queued.map(withKnownParts) }),
  };
  return { ...response, data };
}
