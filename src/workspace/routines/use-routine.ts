import { queryOptions, useQuery } from '@tanstack/react-query';

import { ConnectorEventConsumerType, ConnectorEventSourceStatus } from '@/api/connector-event/connector-event';
import { getConnectorEventStatus } from '@/api/connector-event/get-connector-event-status';
import { getRoutine } from '@/api/routine/get-routine';
import type { IRoutineVo } from '@/api/routine/routine';
import { queryKeys } from '@/shell/queries/query-keys';
import { onAccountGone } from '@/shell/session/account-data';

const SOON_MS = 30_000;
const DAY_MS = 24 * 60 * 60_000;

/** How long until the planned run has begun, and there is a next one to tell of. */
function untilNextRun({ nextRunAt }: Partial<IRoutineVo> = {}): number | false {
  return nextRunAt ? Math.min(Math.max(Date.parse(nextRunAt) - Date.now(), 0) + SOON_MS, DAY_MS) : false;
}

/** The configurations that changes from here have replaced. None of them comes back. */
const replaced = new Set<string>();
onAccountGone(() => replaced.clear());

/** The server has answered a change of a routine: what is read of it in the next moments may still be from before. */
export function noteChange(before: IRoutineVo | undefined, { currentSnapshotId }: IRoutineVo) {
  const old = before?.currentSnapshotId;
  if (old && old !== currentSnapshotId) replaced.add(old);
}

const isOutdated = ({ currentSnapshotId: found }: IRoutineVo, held: IRoutineVo): boolean =>
  found ? replaced.has(found) : held.currentSnapshotId !== null;

export const routineQuery = (baseId: string, routineId: string) =>
  queryOptions({
    queryKey: queryKeys.routine(baseId, routineId),
    queryFn: async ({ client, queryKey }) => {
      const { data } = await getRoutine(baseId, routineId);
      const held = client.getQueryData<IRoutineVo>(queryKey);
      return held && isOutdated(data, held) ? held : data;
    },
    staleTime: 10_000,
  });

export const useRoutine = (baseId: string, routineId: string) =>
  useQuery({
    ...routineQuery(baseId, routineId),
    enabled: Boolean(routineId),
    refetchInterval: ({ state }) => untilNextRun(state.data),
  });

/** Whether the routine no longer hears of the events that start it. */
export function useRoutineEventDisconnected(baseId: string, routineId: string, enabled: boolean): boolean {
  const consumerType = ConnectorEventConsumerType.Routine;
  const { data } = useQuery({
    queryKey: queryKeys.connectorEventStatus(baseId, consumerType, routineId),
    queryFn: async () => (await getConnectorEventStatus(baseId, { consumerType, resourceId: routineId })).data,
    enabled,
  });
  return enabled && data?.subscription?.status === ConnectorEventSourceStatus.Disconnected;
}
