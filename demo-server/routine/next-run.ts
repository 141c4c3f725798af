import type { IRoutineScheduleTrigger } from '@/api/routine/routine-trigger';
import { matchPreset, SchedulePreset } from '@/api/routine/schedule-preset';
import { fromClockTime, toClockTime } from '@/core/formatting/time-zone';

const HOUR_MS = 3_600_000;
const TWO_MONTHS_IN_HOURS = 62 * 24;

/** The next time at which the clocks of the trigger's zone show what its rule says; null for rules of no preset. */
export function findNextRun({ rrule, timezone, starting }: IRoutineScheduleTrigger): string | null {
  const { preset, minute, hour, dayOfWeek, dayOfMonth } = matchPreset(rrule);
  if (preset === SchedulePreset.Custom) return null;

  const isDue = (clock: Date) => {
    if (clock.getUTCHours() !== hour) return false;
    if (preset === SchedulePreset.Weekdays) return clock.getUTCDay() % 6 !== 0;
    if (preset === SchedulePreset.Weekly) return clock.getUTCDay() === dayOfWeek;
    return preset === SchedulePreset.Daily || clock.getUTCDate() === dayOfMonth;
  };

  const from = Math.max(Date.now(), Date.parse(starting));
  const first = new Date(toClockTime(from, timezone)).setUTCMinutes(minute, 0, 0);
  if (preset === SchedulePreset.Hourly) {
    // Steps by hours that really pass: when the clocks go back, they show one hour twice.
    let time = fromClockTime(first, timezone);
    while (time <= from) time += HOUR_MS;
    return new Date(time).toISOString();
  }
  for (let hours = 0; hours < TWO_MONTHS_IN_HOURS; hours += 1) {
    const clock = first + hours * HOUR_MS;
    const time = fromClockTime(clock, timezone);
    if (time > from && isDue(new Date(clock))) return new Date(time).toISOString();
  }
  return null;
}
