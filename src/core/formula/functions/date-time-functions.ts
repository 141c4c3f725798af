/*
 * Builds the date functions of formulas as a table from function name to definition. A date
 * reaches a function as a moment with two numbers: `instant` is the point in time, and `clock` is
 * what the clocks of the formula's time zone show, written so that the UTC getters of Date read
 * it. Parts of a date and starts of units come from `clock`, while exact comparing and writing by
 * a pattern use `instant`. A result worked out on the clock goes back through `fromClockTime`
 * before it is returned as a date.
 */
import { CellValueType } from '@/core/fields/cell-value-type';
import { parseByPattern, writeByPattern } from '@/core/formatting/date-pattern';
import { fromClockTime } from '@/core/formatting/time-zone';

import { addUnits, countUnits, DAY, getStart, type ITimeUnit } from '../calendar';
import { type IMoment, toDate, toMoment } from '../convert';
import { chooseFunction, defineFunction, type IFormulaContext } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, date, number, optional, text } from '../parameters';
import { countBetween, goesByClock, unit } from '../time-unit';
import { BLANK } from '../typed-value';
import { addWorkdays, countWorkdays, toDay } from '../workdays';

const { Boolean: Logical, DateTime, Number: Numeric, String: Text } = CellValueType;

const now = (timeZone: string) => toMoment(Date.now(), timeZone);

/** A function that reads a date on the clocks of the formula's time zone. */
const ofClock = (read: (clock: Date) => number) =>
  defineFunction(Numeric, [date], ({ clock }) => read(new Date(clock)));

/**
 * The instant goes in and not the clock, since `writeByPattern` gets the time zone itself and
 * would move a clock value a second time.
 */
const inForm = (pattern: string) =>
  defineFunction(Text, [date], ({ instant }, { timeZone }) => writeByPattern(instant, pattern, timeZone));

/** Compares two dates, down to a unit if one is given: in the unit "month" all days of a month are the same. */
const comparison = (test: (left: number, right: number) => boolean) =>
  defineFunction(Logical, [date, date, optional<ITimeUnit | null>(unit, null)], (left, right, unit) => {
    // With the unit "month", 3 March and 28 March both become 1 March, so IsSame holds and IsAfter
    // does not. Without a unit the instants are compared to the millisecond.
    const [a, b] = [left, right].map(({ instant, clock }) => (unit ? getStart(clock, unit) : instant));
    return test(a, b);
  });

/**
 * The number of the day on the clock, without the time of day. Holidays and workdays share these
 * numbers, so they can be compared and subtracted.
 */
const getDay = ({ clock }: IMoment): number => toDay(clock);

const readHolidays = (list: string, context: IFormulaContext): ReadonlySet<number> => {
  // An empty list splits into one empty part, and a comma at the end leaves another; neither may
  // reach `toDate`.
  const days = list.split(',').filter((day) => day.trim());
  return new Set(days.map((day) => getDay(toDate(day, context))));
};

const parse = defineFunction(DateTime, [date], ({ instant }) => instant);

const parseInForm = defineFunction(DateTime, [{ ...text, types: [Text] }, text], (value, pattern, { timeZone }) => {
  if (!value) return null;
  const instant = parseByPattern(value, pattern, timeZone);
  // `parseByPattern` reports a text that does not fit as NaN, which must not go on as a date.
  if (Number.isNaN(instant)) throw new Error(`${value} is not a date of the form ${pattern}`);
  return instant;
});

/**
 * The order of the ends matters for the counting functions: DatetimeDiff takes the end first but
 * counts from start to end, and FromNow counts from now to the value, ToNow the other way. DateAdd
 * adds units that go by the clock to `clock` and turns the sum back into an instant; other units
 * are added to the instant itself.
 */
export const dateTimeFunctions = {
  [FunctionName.Today]: defineFunction(DateTime, [], ({ timeZone }) =>
    fromClockTime(getStart(now(timeZone).clock, 'day'), timeZone),
  ),
  [FunctionName.Now]: defineFunction(DateTime, [], () => Date.now()),
  [FunctionName.Year]: ofClock((clock) => clock.getUTCFullYear()),
  [FunctionName.Month]: ofClock((clock) => clock.getUTCMonth() + 1),
  // Weeks begin on Sunday, and the first week is the one with 1 January.
  [FunctionName.WeekNum]: defineFunction(
    Numeric,
    [date],
    ({ clock }) => countUnits(getStart(getStart(clock, 'year'), 'week'), clock, 'week') + 1,
  ),
  // The weekday, from 0 for the day on which the week starts.
  [FunctionName.Weekday]: defineFunction(Numeric, [date, optional(text, 'Sunday')], ({ clock }, startDayOfWeek) => {
    const day = new Date(clock).getUTCDay();
    // For weeks from Monday, Monday goes from 1 to (1 + 6) % 7 = 0 and Sunday from 0 to 6. A text
    // other than "monday", in large or small letters, counts from Sunday.
    return startDayOfWeek.toLowerCase() === 'monday' ? (day + 6) % 7 : day;
  }),
  [FunctionName.Day]: ofClock((clock) => clock.getUTCDate()),
  [FunctionName.Hour]: ofClock((clock) => clock.getUTCHours()),
  [FunctionName.Minute]: ofClock((clock) => clock.getUTCMinutes()),
  [FunctionName.Second]: ofClock((clock) => clock.getUTCSeconds()),
  [FunctionName.FromNow]: defineFunction(Numeric, [date, unit], (value, unit, { timeZone }) =>
    countBetween(now(timeZone), value, unit),
  ),
  [FunctionName.ToNow]: defineFunction(Numeric, [date, unit], (value, unit, { timeZone }) =>
    countBetween(value, now(timeZone), unit),
  ),
  [FunctionName.DatetimeDiff]: defineFunction(
    Numeric,
    [date, date, optional<ITimeUnit>(unit, 'day')],
    (end, start, unit) => countBetween(start, end, unit),
  ),
  [FunctionName.Workday]: defineFunction(
    DateTime,
    [date, number, optional(text, '')],
    (start, count, holidays, context) => {
      const day = addWorkdays(getDay(start), count, readHolidays(holidays, context));
      // Moves the clock by whole days, so the time of day stays even if the clocks change in
      // between: when the day found is 3 later, Friday 15:30 becomes Monday 15:30.
      return fromClockTime(start.clock + (day - getDay(start)) * DAY, context.timeZone);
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
      goesByClock(unit) ? fromClockTime(addUnits(clock, count, unit), timeZone) : addUnits(instant, count, unit),
  ),
  [FunctionName.Datestr]: inForm('YYYY-MM-DD'),
  [FunctionName.Timestr]: inForm('HH:mm:ss'),
  [FunctionName.DatetimeFormat]: defineFunction(
    Text,
    [date, optional(text, '')],
    ({ instant }, pattern, { timeZone }) => writeByPattern(instant, pattern || 'YYYY-MM-DD HH:mm', timeZone),
  ),
  [FunctionName.DatetimeParse]: chooseFunction((values) => (values.length > 1 ? parseInForm : parse)),
  [FunctionName.CreatedTime]: defineFunction(DateTime, [], ({ record }) => record?.createdTime),
  // With a field as its parameter there is no result: a record knows when it was last changed, but not in which cell.
  [FunctionName.LastModifiedTime]: defineFunction(DateTime, [optional(anything, BLANK)], (field, { record }) =>
    field === BLANK ? record?.lastModifiedTime : null,
  ),
};
