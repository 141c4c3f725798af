const DAY = 24 * 60 * 60 * 1000;

/** More than 380 years: a greater number is a mistake that would keep the device busy. */
const MOST = 100_000;

/** Days are counted from 1970 on. */
export const toDay = (clockTime: number): number => Math.floor(clockTime / DAY);

const isWorkday = (day: number, holidays: ReadonlySet<number>) =>
  new Date(day * DAY).getUTCDay() % 6 !== 0 && !holidays.has(day);

/** The workday that many workdays later, or earlier for a number below 0. */
export const addWorkdays = (start: number, count: number, holidays: ReadonlySet<number>): number => {
  if (Math.abs(count) > MOST) throw new Error(`${count} workdays are too many`);
  let day = start;
  for (let left = Math.trunc(Math.abs(count)); left > 0;) {
    day += Math.sign(count);
    if (isWorkday(day, holidays)) left -= 1;
  }
  return day;
};

/** The workdays from one day to another, both included; below 0 when the later day comes first. */
export const countWorkdays = (start: number, end: number, holidays: ReadonlySet<number>): number => {
  if (end < start) return -countWorkdays(end, start, holidays);
  let count = 0;
  for (let day = start; day <= end; day += 1) if (isWorkday(day, holidays)) count += 1;
  return count;
};
