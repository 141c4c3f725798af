import type { Dayjs } from 'dayjs';

import { CellValueType } from '@/core/fields/cell-value-type';
import { dayjs } from '@/core/formatting/dayjs';
import { parseDateTime } from '@/core/formatting/parse-date-time';
import { parseStringToNumber } from '@/core/formatting/parse-number';
import { fromClockTime, toClockTime } from '@/core/formatting/time-zone';

import type { IFormulaContext } from './formula-function';
import { getItems, isBlank, type ITypedValue, type IValueType } from './typed-value';

/** A point in time, and what the clocks of the formula's time zone show then. */
export interface IMoment {
  instant: Dayjs;
  clock: Dayjs;
}

export const fromClock = (clock: Dayjs, timeZone: string): Dayjs => dayjs.utc(fromClockTime(clock.valueOf(), timeZone));

export const toMoment = (instant: Dayjs, timeZone: string): IMoment => ({
  instant,
  clock: dayjs.utc(toClockTime(instant.valueOf(), timeZone)),
});

export const toDate = (item: unknown, { timeZone }: IFormulaContext): IMoment => {
  const instant = dayjs.utc(parseDateTime(String(item), timeZone));
  if (!instant.isValid()) throw new Error(`${item} is not a date`);
  return toMoment(instant, timeZone);
};

/** A formula gives the same in every language. */
export const readNumber = (text: string): number | null => parseStringToNumber(text, undefined, '.');

/** A blank counts as 0, as in a spreadsheet. */
export const toNumber = (item: unknown): number => {
  if (isBlank(item)) return 0;
  const number = typeof item === 'string' ? readNumber(item) : Number(item);
  if (number === null) throw new Error(`${item} is not a number`);
  return number;
};

/** The text "false" comes from other tables and files, where it stands for an empty box. */
export const toLogical = (item: unknown): boolean => Boolean(item) && String(item).toLowerCase() !== 'false';

/** A date shows its time of day only if it has one. */
const writeDate = (item: unknown, context: IFormulaContext): string => {
  const { clock } = toDate(item, context);
  return clock.format(clock.isSame(clock.startOf('day')) ? 'YYYY-MM-DD' : 'YYYY-MM-DD HH:mm');
};

export const toTexts = (value: ITypedValue, context: IFormulaContext): string[] =>
  getItems(value)
    .filter((item) => !isBlank(item))
    .map((item) => (value.type === CellValueType.DateTime ? writeDate(item, context) : String(item)));

export const toText = (value: ITypedValue, context: IFormulaContext): string => toTexts(value, context).join(', ');

/** The value as one of a type that `getCommonType` found. */
export const convert = (value: ITypedValue, { type, isMultiple }: IValueType, context: IFormulaContext): unknown => {
  const items = type === value.type ? getItems(value) : toTexts(value, context);
  return isMultiple ? items : items[0];
};
