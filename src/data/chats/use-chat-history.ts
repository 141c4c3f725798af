import { useQuery } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { useSessionStore } from '@/shell/session/session-store';

import { appendHistoryPage, fetchBaseHistory } from './base-history';
import { ownListQuery } from './base-list';
import type { HistoryList } from './home-chat';
import { HOME_PREVIEW_COUNT } from '../lists/home-pages';

/** Messages per page of a chat. */
export const MESSAGE_PAGE_SIZE = 6;

/** How long the newest messages of a chat stay in the cache: within a day the chat opens at once. */
export const HISTORY_CACHE_MS = 24 * 60 * 60 * 1000;

/** The first chats of a base. The others are read only when the open chat is among them. */
export function useChatHistory(baseId?: string, chatId?: string): { data?: HistoryList } {
  const first = useQuery({ ...ownListQuery('all', baseId ?? '', () => HOME_PREVIEW_COUNT), enabled: Boolean(baseId) });
  const isMissing = Boolean(chatId && first.data && !first.data.chats.some(({ id }) => id === chatId));
  const whole = useQuery({
    queryKey: queryKeys.chatHistoryWhole(baseId ?? ''),
    queryFn: () => fetchBaseHistory(baseId!, useSessionStore.getState().serverUrl),
    staleTime: 20_000,
    enabled: isMissing,
  });
  return { data: isMissing && whole.data ? appendHistoryPage(first.data!, whole.data) : first.data };
}
