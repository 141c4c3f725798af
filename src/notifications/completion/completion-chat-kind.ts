import type { QueryClient } from '@tanstack/react-query';

import { ChatType } from '@/api/chat/chat-type';
import { cachedHistoryChat, cachedHomeRow } from '@/data/chats/cached-chats';
import type { HistoryList } from '@/data/chats/home-chat';
import type { CompletionEvent } from '@/data/running/completion-event';
import { queryKeys } from '@/shell/queries/query-keys';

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
