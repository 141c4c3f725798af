export enum RoutineRunStatus {
  Pending = 'pending',
  Running = 'running',
  Success = 'success',
  Failed = 'failed',
  Canceled = 'canceled',
}

export const ROUTINE_IN_FLIGHT_STATUSES = [RoutineRunStatus.Pending, RoutineRunStatus.Running] as const;

export const isRoutineRunInFlight = (status?: string) =>
  ROUTINE_IN_FLIGHT_STATUSES.some((inFlight) => inFlight === status);
