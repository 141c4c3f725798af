import { createAppChatEndpoints } from '@/chat-core/transport/app-chat-endpoints';
import { createBaseChatEndpoints } from '@/chat-core/transport/base-chat-endpoints';
import { CLIENT_HEADERS } from '@/shell/user-agent';

import { streamFetch } from './stream-fetch';

const transport = { fetch: streamFetch, headers: CLIENT_HEADERS };

export const baseChatEndpoints = (baseId: string, chatId: string) => createBaseChatEndpoints(baseId, chatId, transport);

/** Of the chat that builds an app. */
export const appChatEndpoints = (baseId: string, appId: string, chatId: string) =>
  createAppChatEndpoints(baseId, appId, chatId, transport);
