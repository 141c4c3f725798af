import { useQuery } from '@tanstack/react-query';

import { ownListQuery, ROUTINE_RUN_PAGE } from './base-list';

/** The routine whose run a chat is. Without a known routine the chat is looked up among the latest runs of the base. */
export function useChatRoutine(
  baseId: string,
  chatId: string,
  routineId?: string,
): { routineId?: string; name?: string } {
  const { data } = useQuery({
    ...ownListQuery('routines', baseId, () => ROUTINE_RUN_PAGE),
    staleTime: 15_000,
    enabled: Boolean(!routineId && baseId && chatId),
  });
  if (routineId) return { routineId };
  const run = data?.chats.find(({ id }) => id === chatId);
  return { routineId: run?.routine?.routineId, name: run?.name };
}
