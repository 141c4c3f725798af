import { dropBinaryNoise } from './decimals';

export const DAY = 24 * 60 * 60 * 1000;

/** Units that are counted in months, because months differ in length. All shorter units always last the same time. */
const MONTHS = { year: 12, month: 1 };
const LENGTHS = { week: 7 * DAY, day: DAY, hour: DAY / 24, minute: 60_000, second: 1000 };

export type ITimeUnit = keyof typeof MONTHS | keyof typeof LENGTHS;
export const TIME_UNITS = Object.keys({ ...MONTHS, ...LENGTHS }) as ITimeUnit[];

const hasMonths = (unit: ITimeUnit): unit is keyof typeof MONTHS => unit in MONTHS;

/** The same day of another month, or the last day of that month if it is shorter. */
const addMonths = (time: number, count: number): number => {
  const date = new Date(time);
  const day = date.getUTCDate();
  date.setUTCMonth(date.getUTCMonth() + count);
  return date.getUTCDate() === day ? date.getTime() : date.setUTCDate(0);
};

/** A fraction counts, too: half a day is 12 hours, and half a year 6 months. Only a part of a month is left out. */
export const addUnits = (time: number, count: number, unit: ITimeUnit): number =>
  hasMonths(unit)
    ? addMonths(time, Math.trunc(dropBinaryNoise(count * MONTHS[unit])))
    : time + Math.round(count * LENGTHS[unit]);

/** Counts the months that can be added to the first time without passing the second one. */
const countMonths = (from: number, to: number): number => {
  const [start, end] = [from, to].map((time) => new Date(time));
  const months = (end.getUTCFullYear() - start.getUTCFullYear()) * 12 + end.getUTCMonth() - start.getUTCMonth();
  const reached = addMonths(from, months);
  if (to < from) return reached < to ? months + 1 : months;
  return reached > to ? months - 1 : months;
};

/** The whole units from one time to another, below 0 when the other is earlier. */
export const countUnits = (from: number, to: number, unit: ITimeUnit): number =>
  Math.trunc(hasMonths(unit) ? countMonths(from, to) / MONTHS[unit] : (to - from) / LENGTHS[unit]) + 0;

/** The start of a week, 28 December 1969: a Sunday, with which weeks begin. */
const FIRST_WEEK = -4 * DAY;

export const getStart = (time: number, unit: ITimeUnit): number => {
  if (!hasMonths(unit)) {
    const first = unit === 'week' ? FIRST_WEEK : 0;
    return Math.floor((time - first) / LENGTHS[unit]) * LENGTHS[unit] + first;
  }
  const date = new Date(getStart(time, 'day'));
  if (unit === 'year') date.setUTCMonth(0, 1);
  return date.setUTCDate(1);
};
