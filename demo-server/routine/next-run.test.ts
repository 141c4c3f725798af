/*
 * Checks the next run of daily, hourly and weekday rules in a zone that changes its clocks. In the
 * first case 8 o'clock falls after the change back, when Berlin is one hour ahead of UTC, so the
 * run is at 07:00 UTC.
 */
import { RoutineTriggerType } from '@/api/routine/routine-trigger';

import { findNextRun } from './next-run';

// Each case freezes the time, so the real timers are put back afterwards.
afterEach(() => jest.useRealTimers());

// In Berlin the clocks go forward at 2 on 29 March, and back at 3 on 25 October.
test.each([
  ['2026-10-24T07:00:00Z', 'FREQ=DAILY;BYHOUR=8;BYMINUTE=0', '2026-10-25T07:00:00.000Z'],
  ['2026-03-28T08:00:00Z', 'FREQ=DAILY;BYHOUR=8;BYMINUTE=0', '2026-03-29T06:00:00.000Z'],
  ['2026-10-25T00:10:00Z', 'FREQ=HOURLY;BYMINUTE=0', '2026-10-25T01:00:00.000Z'],
  ['2026-03-29T00:10:00Z', 'FREQ=HOURLY;BYMINUTE=0', '2026-03-29T01:00:00.000Z'],
  ['2026-10-23T07:00:00Z', 'FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR;BYHOUR=8;BYMINUTE=0', '2026-10-26T07:00:00.000Z'],
])('at %s the next run by %s is at %s', (now, rrule, expected) => {
  jest.useFakeTimers({ now: new Date(now) });
  const trigger = { type: RoutineTriggerType.Schedule as const, rrule, timezone: 'Europe/Berlin', starting: now };
  expect(findNextRun(trigger)).toBe(expected);
});
