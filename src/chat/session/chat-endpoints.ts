import { createAppChatEndpoints } from '@/chat-core/transport/app-chat-endpoints';
import { createBaseChatEndpoints } from '@/chat-core/transport/base-chat-endpoints';
import { CLIENT_HEADERS } from '@/shell/user-agent';

import { streamFetch } from './stream-fetch';

const transport = { fetch: streamFetch, headers: CLIENT_HEADERS };

/** How long the newest messages of a chat stay in the cache: within a day the chat opens at once. */
export const HISTORY_CACHE_MS = 24 * 60 * 60 * 1000;

export const baseChatEndpoints = (baseId: string, chatId: string) => createBaseChatEndpoints(baseId, chatId, transport);

/** Of the chat that builds an app. */
export const appChatEndpoints = (baseId: string, appId: string, chatId: string) =>
  createAppChatEndpoints(baseId, appId, chatId, transport);
