export enum RoutineRunFailReason {
  RunFail = 'runFail',
  Timeout = 'timeout',
  CreditExceed = 'creditExceed',
  /** The last run of the routine was not over yet. */
  Overlap = 'overlap',
  QueueTimeout = 'queueTimeout',
  SandboxUnavailable = 'sandboxUnavailable',
}

/** The failures of runs that had begun. With any other reason, the run has not even started. */
export const ROUTINE_EXECUTED_FAIL_REASONS = [RoutineRunFailReason.RunFail, RoutineRunFailReason.Timeout] as const;
