import { DEFAULT_EMAIL_POLL_INTERVAL_MINUTES } from './kind/email-received';
import { IntervalType } from './kind/scheduled-time';
import { WorkflowTriggerType } from './trigger-type';

interface IIntervalConfig {
  timing?: { type?: unknown; interval?: unknown };
  connectionType?: unknown;
  pollIntervalMinutes?: unknown;
}

/** The minutes between two looks of a trigger, where it has such an interval. */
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
  /** An update of a trigger does not name its type: give that of the stored node. */
  type?: WorkflowTriggerType;
  config: unknown;
  previousConfig?: unknown;
  /** The shortest interval, in minutes. */
  min: number;
}

/**
 * Whether a trigger may run as often as its new configuration says. A stored interval that is too short stays allowed
 * until it is changed. What is no number counts as no interval: check the configuration schema of the type as well.
 */
export function isTriggerIntervalAllowed({ type, config, previousConfig, min }: ITriggerIntervalCheck): boolean {
  const interval = readInterval(type, config);
  if (interval === undefined || interval >= min) return true;
  return interval >= 1 && readInterval(type, previousConfig) === interval;
}
