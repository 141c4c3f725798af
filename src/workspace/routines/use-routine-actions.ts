import { useMutation, useQueryClient } from '@tanstack/react-query';

import { ConnectorEventConsumerType } from '@/api/connector-event/connector-event';
import { activateRoutine } from '@/api/routine/activate-routine';
import { deactivateRoutine } from '@/api/routine/deactivate-routine';
import type { IRoutineVo } from '@/api/routine/routine';
import type { IRoutineConfig } from '@/api/routine/routine-config';
import { runNowRoutine } from '@/api/routine/run-now-routine';
import { type IUpdateRoutineRo, updateRoutine } from '@/api/routine/update-routine';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

/** What can be done with a routine. */
export function useRoutineActions(baseId: string, routineId: string) {
  const cache = useQueryClient();
  const mutationKey = queryKeys.routine(baseId, routineId);

  const runLists = [queryKeys.routineRunsAll, queryKeys.spaceHomeAll];

  const takeRecord = async (routine: IRoutineVo) => {
    const queryKey = queryKeys.routine(baseId, routineId);
    // A read that is still under way may have begun before the change.
    await cache.cancelQueries({ queryKey });
    cache.setQueryData(queryKey, routine);
    const eventStatus = queryKeys.connectorEventStatus(baseId, ConnectorEventConsumerType.Routine, routineId);
    void readAgain(cache, queryKeys.baseTree(baseId), eventStatus, ...runLists);
  };

  const save = useMutation({
    mutationKey,
    mutationFn: async (body: IUpdateRoutineRo) => (await updateRoutine(baseId, routineId, body)).data,
    onSuccess: takeRecord,
  });

  return {
    save,
    saveConfig: async (config: IRoutineConfig) => save.mutateAsync({ config }),
    rename: async (name: string) => save.mutateAsync({ name }),
    activate: useMutation({
      mutationKey,
      mutationFn: async () => (await activateRoutine(baseId, routineId)).data,
      onSuccess: takeRecord,
    }),
    deactivate: useMutation({
      mutationKey,
      mutationFn: async () => (await deactivateRoutine(baseId, routineId)).data,
      onSuccess: takeRecord,
    }),
    runNow: useMutation({
      mutationFn: () => runNowRoutine(baseId, routineId),
      onSuccess: () => void readAgain(cache, ...runLists),
    }),
  };
}

export type RoutineActions = ReturnType<typeof useRoutineActions>;
