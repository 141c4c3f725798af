import { z } from 'zod';

const DAY = 24 * 60 * 60 * 1000;

/**
 * For earlier dates the offset of this moment is taken: no zone had changed its clocks by then, and `Date.UTC` reads
 * the years up to 99 as 1900 to 1999.
 */
const FIRST_CHANGE = Date.UTC(1800, 0);

/**
 * One clock for each time zone, by the name of the zone in small letters, since any mix of letters names the same zone.
 * A clock takes much memory.
 */
const clocks = new Map<string, Intl.DateTimeFormat>();

/** Throws a RangeError when the engine does not know the zone. */
const getClock = (timeZone: string) => {
  const name = timeZone.toLowerCase();
  const known = clocks.get(name);
  if (known) return known;
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hour12: false,
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  });
  clocks.set(name, clock);
  return clock;
};

/** How far the zone's clocks are ahead of UTC at an instant, all in milliseconds. */
const getOffset = (instant: number, timeZone: string): number => {
  const second = Math.floor(Math.max(instant, FIRST_CHANGE) / 1000) * 1000;
  const parts = getClock(timeZone).formatToParts(second);
  const read = (type: Intl.DateTimeFormatPartTypes) => Number(parts.find((part) => part.type === type)?.value);
  // Some engines call midnight 24.
  const hour = read('hour') % 24;
  return Date.UTC(read('year'), read('month') - 1, read('day'), hour, read('minute'), read('second')) - second;
};

/**
 * What the clocks of a zone show at an instant. The result is the instant at which clocks in UTC show the same, so the
 * UTC functions of `Date` can read and write it.
 */
export const toClockTime = (instant: number, timeZone: string): number => instant + getOffset(instant, timeZone);

/**
 * The instant at which the clocks of a zone show this time. When clocks go back, a time comes twice, and the first one
 * is taken. When they go forward, a time is skipped, and the result is as much later as clocks went forward.
 */
export const fromClockTime = (clockTime: number, timeZone: string): number => {
  const before = getOffset(clockTime - DAY, timeZone);
  const after = getOffset(clockTime + DAY, timeZone);
  const isShown = (offset: number) => getOffset(clockTime - offset, timeZone) === offset;
  return clockTime - (!isShown(before) && isShown(after) ? after : before);
};

const isTimeZone = (name: string) => {
  try {
    // Offsets such as "+05:00" are refused, because not all engines take them as a zone.
    return /^[a-z][\w/+-]*$/i.test(name) && Boolean(getClock(name));
  } catch {
    return false;
  }
};

export const timeZoneStringSchema = z
  .string()
  .refine(isTimeZone, { error: 'Unknown time zone' })
  .meta({ example: 'UTC' });

export const getDeviceTimeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC';
