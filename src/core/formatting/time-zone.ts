import { z } from 'zod';

const DAY = 24 * 60 * 60 * 1000;

/** Before this no zone changed its clocks, and `Date.UTC` misreads the years up to 99. */
const FIRST_CHANGE = Date.UTC(1800, 0);

/** By the names of their zones in small letters: a clock is large, and any mix of letters names the same zone. */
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
 * What the clocks of a zone show at an instant. Clock time is held as the instant at which the clocks in
 * UTC show the same, so that UTC functions write and read it.
 */
export const toClockTime = (instant: number, timeZone: string): number => instant + getOffset(instant, timeZone);

/**
 * The instant at which the clocks of a zone show this. A time that comes twice, when clocks go back, is
 * the first one; a time that is skipped, when they go forward, moves on by the skipped span.
 */
export const fromClockTime = (clockTime: number, timeZone: string): number => {
  const before = getOffset(clockTime - DAY, timeZone);
  const after = getOffset(clockTime + DAY, timeZone);
  const isShown = (offset: number) => getOffset(clockTime - offset, timeZone) === offset;
  return clockTime - (!isShown(before) && isShown(after) ? after : before);
};

const isTimeZone = (name: string) => {
  try {
    // Engines differ on offsets such as "+05:00", which are no names.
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
