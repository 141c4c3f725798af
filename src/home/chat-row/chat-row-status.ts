import { isRoutineRunInFlight, RoutineRunStatus } from '@/api/routine/routine-run-status';
import type { HomeChat } from '@/data/chats/home-chat';

export type ChatRowStatus = 'running' | 'waiting' | 'failed' | 'unread';

/** What a row tells of its chat besides the name: what wants the user first. */
export function chatRowStatus(
  chat: HomeChat,
  liveIds: ReadonlySet<string>,
  isUnread: (chat: HomeChat) => boolean,
): ChatRowStatus | undefined {
  const { id, state, routine } = chat;
  if (state === 'waiting_input') return 'waiting';
  if (liveIds.has(id) || state === 'running' || isRoutineRunInFlight(routine?.status)) return 'running';
  if (state === 'failed' || routine?.status === RoutineRunStatus.Failed) return 'failed';
  return isUnread(chat) ? 'unread' : undefined;
}

export const isCanceledRun = ({ routine }: HomeChat): boolean => routine?.status === RoutineRunStatus.Canceled;
