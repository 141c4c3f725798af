import type { QueryClient } from '@tanstack/react-query';

import { ChatType } from '@/api/chat/chat-type';
import { queryKeys } from '@/shell/query-keys';

import type { CompletionEvent } from './completion-event';
import { cachedHistoryChat, cachedHomeRow } from '../data/cached-chats';
import type { HistoryList } from '../data/home-chat';

/** What a chat is for, as far as the cached lists know it. */
export function completionChatKind(
  cache: QueryClient,
  { appId, baseId, chatId }: Pick<CompletionEvent, 'appId' | 'baseId' | 'chatId'>,
): 'app' | 'routine' | 'chat' {
  if (appId) return 'app';
  const runs = cache.getQueryData<HistoryList>(queryKeys.routineRuns(baseId))?.chats;
  const isRoutine =
    cachedHistoryChat(cache, baseId, chatId)?.isRoutine ||
    runs?.some((run) => run.id === chatId && run.isRoutine) ||
    cachedHomeRow(cache, chatId)?.type === ChatType.Routine;
  return isRoutine ? 'routine' : 'chat';
}
