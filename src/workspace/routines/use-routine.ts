import { queryOptions, useQuery } from '@tanstack/react-query';

import { ConnectorEventConsumerType, ConnectorEventSourceStatus } from '@/api/connector-event/connector-event';
import { getConnectorEventStatus } from '@/api/connector-event/get-connector-event-status';
import { getRoutine } from '@/api/routine/get-routine';
import type { IRoutineVo } from '@/api/routine/routine';
import { queryKeys } from '@/shell/queries/query-keys';
import { TRAIL_MS } from '@/shell/queries/read-again';
import { onAccountGone } from '@/shell/session/account-data';

const SOON_MS = 30_000;
const DAY_MS = 24 * 60 * 60_000;
/** A timer may be a little early, and what is read after each change by `readLater` has to count. */
const HOLD_MS = TRAIL_MS - 100;

/** How long until the planned run has begun, and there is a next one to tell of. */
function untilNextRun({ nextRunAt }: Partial<IRoutineVo> = {}): number | false {
  return nextRunAt ? Math.min(Math.max(Date.parse(nextRunAt) - Date.now(), 0) + SOON_MS, DAY_MS) : false;
}

/** The configurations that changes from here have replaced. None of them comes back. */
const replaced = new Set<string>();
/** Until when the name and the state of a routine count as the last change from here has left them. */
const settled = new Map<string, number>();
onAccountGone(() => [replaced, settled].forEach((notes) => notes.clear()));

/** The server has answered a change of a routine: what is read of it in the next moments may still be from before. */
export function noteChange(before: IRoutineVo | undefined, { id, currentSnapshotId }: IRoutineVo) {
  settled.set(id, performance.now() + HOLD_MS);
  const old = before?.currentSnapshotId;
  if (old && old !== currentSnapshotId) replaced.add(old);
}

const isOutdated = ({ currentSnapshotId: found }: IRoutineVo, held: IRoutineVo): boolean =>
  found ? replaced.has(found) : held.currentSnapshotId !== null;

export const routineQuery = (baseId: string, routineId: string) =>
  queryOptions({
    queryKey: queryKeys.routine(baseId, routineId),
    queryFn: async ({ client, queryKey }) => {
      const isEarly = performance.now() < (settled.get(routineId) ?? 0);
      const { data } = await getRoutine(baseId, routineId);
      const held = client.getQueryData<IRoutineVo>(queryKey);
      if (!held) return data;
      if (isOutdated(data, held)) return held;
      const { name, status, nextRunAt } = held;
      return isEarly ? { ...data, name, status, nextRunAt } : data;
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
