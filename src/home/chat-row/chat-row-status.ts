import { isRoutineRunInFlight, RoutineRunStatus } from '@/api/routine/routine-run-status';
import type { HomeChat } from '@/data/chats/home-chat';

export type ChatRowStatus = 'running' | 'waiting' | 'failed' | 'unread';

/** The status that a row shows for its chat. If several are true, the one that needs the user most counts. */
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
