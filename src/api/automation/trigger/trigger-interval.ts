import { DEFAULT_EMAIL_POLL_INTERVAL_MINUTES } from './kind/email-received';
import { IntervalType } from './kind/scheduled-time';
import { WorkflowTriggerType } from './trigger-type';

interface IIntervalConfig {
  timing?: { type?: unknown; interval?: unknown };
  connectionType?: unknown;
  pollIntervalMinutes?: unknown;
}

/** How many minutes pass before the trigger looks again. Undefined for triggers without such an interval. */
function readInterval(type: WorkflowTriggerType | undefined, config: unknown): number | undefined {
  const { timing, connectionType, pollIntervalMinutes }: IIntervalConfig = Object(config);
  if (type === WorkflowTriggerType.ScheduledTime) {
    return timing?.type === IntervalType.Minutes && typeof timing.interval === 'number' ? timing.interval : undefined;
  }
  if (type === WorkflowTriggerType.EmailReceived && connectionType !== undefined) {
    return typeof pollIntervalMinutes === 'number' ? pollIntervalMinutes : DEFAULT_EMAIL_POLL_INTERVAL_MINUTES;
  }
  return undefined;
}

interface ITriggerIntervalCheck {
  /** The type of the stored trigger, because an update does not name it. */
  type?: WorkflowTriggerType;
  config: unknown;
  previousConfig?: unknown;
  /** The shortest interval, in minutes. */
  min: number;
}

/**
 * Whether a trigger may run as often as its new configuration says. A stored interval that is too short is allowed as
 * long as it stays the same. An interval that is no number passes here: the schema of the configuration has to refuse
 * it.
 */
export function isTriggerIntervalAllowed({ type, config, previousConfig, min }: ITriggerIntervalCheck): boolean {
  const interval = readInterval(type, config);
  if (interval === undefined || interval >= min) return true;
  return interval >= 1 && readInterval(type, previousConfig) === interval;
}
