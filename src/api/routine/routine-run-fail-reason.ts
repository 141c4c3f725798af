export enum RoutineRunFailReason {
  RunFail = 'runFail',
  Timeout = 'timeout',
  CreditExceed = 'creditExceed',
  /** Another run of the routine was still in flight. */
  Overlap = 'overlap',
  QueueTimeout = 'queueTimeout',
  SandboxUnavailable = 'sandboxUnavailable',
}

/** A run that failed for any other reason never began. */
export const ROUTINE_EXECUTED_FAIL_REASONS = [RoutineRunFailReason.RunFail, RoutineRunFailReason.Timeout] as const;
