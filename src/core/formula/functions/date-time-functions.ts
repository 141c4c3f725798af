import type { Dayjs } from 'dayjs';

import { CellValueType } from '@/core/fields/cell-value-type';
import { parseByPattern, writeByPattern } from '@/core/formatting/date-pattern';
import { dayjs } from '@/core/formatting/dayjs';

import { fromClock, type IMoment, toDate, toMoment } from '../convert';
import { chooseFunction, defineFunction, type IFormulaContext } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, date, number, optional, text } from '../parameters';
import { countUnits, goesByClock, type ITimeUnit, unit } from '../time-unit';
import { BLANK } from '../typed-value';
import { addWorkdays, countWorkdays, toDay } from '../workdays';

const { Boolean: Logical, DateTime, Number: Numeric, String: Text } = CellValueType;

const now = (timeZone: string) => toMoment(dayjs.utc(), timeZone);

/** What the clocks of the formula's time zone show at a date. */
const ofClock = (type: CellValueType, read: (clock: Dayjs) => unknown) =>
  defineFunction(type, [date], ({ clock }) => read(clock));

/** Compares two dates, down to a unit if one is given: in the unit "month" all days of a month are the same. */
const comparison = (test: (left: number, right: number) => boolean) =>
  defineFunction(Logical, [date, date, optional<ITimeUnit | null>(unit, null)], (left, right, unit) => {
    const [a, b] = [left, right].map(({ instant, clock }) => (unit ? clock.startOf(unit) : instant).valueOf());
    return test(a, b);
  });

const getDay = ({ clock }: IMoment): number => toDay(clock.valueOf());

const readHolidays = (list: string, context: IFormulaContext): ReadonlySet<number> => {
  const days = list.split(',').filter((day) => day.trim());
  return new Set(days.map((day) => getDay(toDate(day, context))));
};

const parse = defineFunction(DateTime, [date], ({ instant }) => instant);

const parseInForm = defineFunction(DateTime, [{ ...text, types: [Text] }, text], (value, pattern, { timeZone }) => {
  if (!value) return null;
  const instant = parseByPattern(value, pattern, timeZone);
  if (Number.isNaN(instant)) throw new Error(`${value} is not a date of the form ${pattern}`);
  return dayjs.utc(instant);
});

export const dateTimeFunctions = {
  [FunctionName.Today]: defineFunction(DateTime, [], ({ timeZone }) =>
    fromClock(now(timeZone).clock.startOf('day'), timeZone),
  ),
  [FunctionName.Now]: defineFunction(DateTime, [], () => dayjs.utc()),
  [FunctionName.Year]: ofClock(Numeric, (clock) => clock.year()),
  [FunctionName.Month]: ofClock(Numeric, (clock) => clock.month() + 1),
  // Weeks begin on Sunday, and the first one holds 1 January.
  [FunctionName.WeekNum]: ofClock(Numeric, (clock) => {
    const newYear = clock.startOf('year');
    return Math.floor((clock.diff(newYear, 'day') + newYear.day()) / 7) + 1;
  }),
  // From 0 for the day on which the week starts.
  [FunctionName.Weekday]: defineFunction(Numeric, [date, optional(text, 'Sunday')], ({ clock }, startDayOfWeek) =>
    startDayOfWeek.toLowerCase() === 'monday' ? (clock.day() + 6) % 7 : clock.day(),
  ),
  [FunctionName.Day]: ofClock(Numeric, (clock) => clock.date()),
  [FunctionName.Hour]: ofClock(Numeric, (clock) => clock.hour()),
  [FunctionName.Minute]: ofClock(Numeric, (clock) => clock.minute()),
  [FunctionName.Second]: ofClock(Numeric, (clock) => clock.second()),
  [FunctionName.FromNow]: defineFunction(Numeric, [date, unit], (value, unit, { timeZone }) =>
    countUnits(now(timeZone), value, unit),
  ),
  [FunctionName.ToNow]: defineFunction(Numeric, [date, unit], (value, unit, { timeZone }) =>
    countUnits(value, now(timeZone), unit),
  ),
  [FunctionName.DatetimeDiff]: defineFunction(
    Numeric,
    [date, date, optional<ITimeUnit>(unit, 'day')],
    (end, start, unit) => countUnits(start, end, unit),
  ),
  [FunctionName.Workday]: defineFunction(
    DateTime,
    [date, number, optional(text, '')],
    (start, count, holidays, context) => {
      const day = addWorkdays(getDay(start), count, readHolidays(holidays, context));
      return fromClock(start.clock.add(day - getDay(start), 'day'), context.timeZone);
    },
  ),
  [FunctionName.WorkdayDiff]: defineFunction(
    Numeric,
    [date, date, optional(text, '')],
    (start, end, holidays, context) => countWorkdays(getDay(start), getDay(end), readHolidays(holidays, context)),
  ),
  [FunctionName.IsSame]: comparison((left, right) => left === right),
  [FunctionName.IsAfter]: comparison((left, right) => left > right),
  [FunctionName.IsBefore]: comparison((left, right) => left < right),
  [FunctionName.DateAdd]: defineFunction(
    DateTime,
    [date, number, unit],
    ({ instant, clock }, count, unit, { timeZone }) =>
      goesByClock(unit) ? fromClock(clock.add(count, unit), timeZone) : instant.add(count, unit),
  ),
  [FunctionName.Datestr]: ofClock(Text, (clock) => clock.format('YYYY-MM-DD')),
  [FunctionName.Timestr]: ofClock(Text, (clock) => clock.format('HH:mm:ss')),
  [FunctionName.DatetimeFormat]: defineFunction(
    Text,
    [date, optional(text, '')],
    ({ instant }, pattern, { timeZone }) => writeByPattern(instant.valueOf(), pattern || 'YYYY-MM-DD HH:mm', timeZone),
  ),
  [FunctionName.DatetimeParse]: chooseFunction((values) => (values.length > 1 ? parseInForm : parse)),
  [FunctionName.CreatedTime]: defineFunction(DateTime, [], ({ record }) => record?.createdTime),
  // A record knows when it changed last, not which of its cells did.
  [FunctionName.LastModifiedTime]: defineFunction(DateTime, [optional(anything, BLANK)], (field, { record }) =>
    field === BLANK ? record?.lastModifiedTime : null,
  ),
};
