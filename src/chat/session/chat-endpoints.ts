import { createAppChatEndpoints } from '@/chat-core/transport/app-chat-endpoints';
import { createBaseChatEndpoints } from '@/chat-core/transport/base-chat-endpoints';
import { sessionSignal } from '@/shell/session/session-signal';
import { CLIENT_HEADERS } from '@/shell/user-agent';

import { streamFetch } from './stream-fetch';

/** All requests of a chat belong to the user who opened it, and end with the session of that user. */
function transport() {
  const session = sessionSignal();
  const fetch: typeof streamFetch = (input, init) =>
    streamFetch(input, { ...init, signal: init?.signal ? AbortSignal.any([session, init.signal]) : session });
  return { fetch, headers: CLIENT_HEADERS };
}

export const baseChatEndpoints = (baseId: string, chatId: string) =>
  createBaseChatEndpoints(baseId, chatId, transport());

/** The endpoints of the chat that builds an app. */
export const appChatEndpoints = (baseId: string, appId: string, chatId: string) =>
  createAppChatEndpoints(baseId, appId, chatId, transport());
