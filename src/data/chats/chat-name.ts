import type { QueryClient } from '@tanstack/react-query';

import { cachedHistoryChat, homeChatName } from './cached-chats';

/** The name of a chat as far as the cached lists know it. */
export const chatNameOf = (cache: QueryClient, baseId: string, chatId: string): string =>
  homeChatName(cache, chatId) || cachedHistoryChat(cache, baseId, chatId)?.name || '';
