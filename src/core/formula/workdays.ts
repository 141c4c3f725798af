import { DAY } from './calendar';

/** Workdays for more than 380 years. A greater number is a mistake, and would keep the device busy. */
const MOST = 100_000;

/** The number of a day, counted from 1 January 1970. */
export const toDay = (clockTime: number): number => Math.floor(clockTime / DAY);

const isWeekday = (day: number) => new Date(day * DAY).getUTCDay() % 6 !== 0;

/** The number of weekdays from Monday, 29 December 1969, up to the day before this one. */
const countWeekdaysBefore = (day: number): number => {
  const weeks = Math.floor((day + 3) / 7);
  return weeks * 5 + Math.min(day + 3 - weeks * 7, 5);
};

/** The workday that comes `count` workdays later, or earlier if `count` is below 0. */
export const addWorkdays = (start: number, count: number, holidays: ReadonlySet<number>): number => {
  if (Math.abs(count) > MOST) throw new Error(`${count} workdays are too many`);
  let day = start;
  for (let left = Math.trunc(Math.abs(count)); left > 0;) {
    day += Math.sign(count);
    if (isWeekday(day) && !holidays.has(day)) left -= 1;
  }
  return day;
};

/** The workdays from one day to another, both included; below 0 when the later day comes first. */
export const countWorkdays = (start: number, end: number, holidays: ReadonlySet<number>): number => {
  if (end < start) return -countWorkdays(end, start, holidays);
  const free = [...holidays].filter((day) => day >= start && day <= end && isWeekday(day));
  return countWeekdaysBefore(end + 1) - countWeekdaysBefore(start) - free.length;
};
