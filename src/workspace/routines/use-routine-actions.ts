import { useMutation, useQueryClient } from '@tanstack/react-query';

import { ConnectorEventConsumerType } from '@/api/connector-event/connector-event';
import { activateRoutine } from '@/api/routine/activate-routine';
import { deactivateRoutine } from '@/api/routine/deactivate-routine';
import type { IRoutineVo } from '@/api/routine/routine';
import type { IRoutineConfig } from '@/api/routine/routine-config';
import { runNowRoutine } from '@/api/routine/run-now-routine';
import { type IUpdateRoutineRo, updateRoutine } from '@/api/routine/update-routine';
import { contentOf } from '@/shell/http-client';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifInDoubt, readAgain, readLater } from '@/shell/queries/read-again';

import { noteChange, routineQuery } from './use-routine';

/** What can be done with a routine. */
export function useRoutineActions(baseId: string, routineId: string) {
  const cache = useQueryClient();
  const key = queryKeys.routine(baseId, routineId);
  const runLists = [queryKeys.routineRunsAll, queryKeys.spaceHomeAll];

  const takeRecord = async (routine: IRoutineVo) => {
    // A read that is still under way may have begun before the change.
    await cache.cancelQueries({ queryKey: key });
    noteChange(cache.getQueryData(key), routine);
    cache.setQueryData(key, routine);
    readLater(cache, key);
    const eventStatus = queryKeys.connectorEventStatus(baseId, ConnectorEventConsumerType.Routine, routineId);
    void readAgain(cache, queryKeys.baseTree(baseId), eventStatus, ...runLists);
  };
  const thenTake = { onSuccess: takeRecord, onError: ifInDoubt(() => readAgain(cache, key)) };

  const save = useMutation({
    mutationFn: async (body: IUpdateRoutineRo) => contentOf(await updateRoutine(baseId, routineId, body)),
    ...thenTake,
  });

  return {
    getRecord: async () => {
      // A read that is still under way may have begun before a colleague's change.
      await cache.cancelQueries({ queryKey: key });
      return cache.fetchQuery({ ...routineQuery(baseId, routineId), staleTime: 0, retry: false });
    },
    save,
    saveConfig: async (config: IRoutineConfig) => save.mutateAsync({ config }),
    rename: async (name: string) => save.mutateAsync({ name }),
    activate: useMutation({
      mutationFn: async () => contentOf(await activateRoutine(baseId, routineId)),
      ...thenTake,
    }),
    deactivate: useMutation({
      mutationFn: async () => contentOf(await deactivateRoutine(baseId, routineId)),
      ...thenTake,
    }),
    runNow: useMutation({
      mutationFn: async () => contentOf(await runNowRoutine(baseId, routineId)),
      // The record too: it does not run, or is refused, when somebody else has given the routine an event to wait for.
      onSettled: () => void readAgain(cache, key, ...runLists),
    }),
  };
}

export type RoutineActions = ReturnType<typeof useRoutineActions>;
