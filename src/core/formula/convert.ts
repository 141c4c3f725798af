import { CellValueType } from '@/core/fields/cell-value-type';
import { writeByPattern } from '@/core/formatting/date-pattern';
import { parseDateTime } from '@/core/formatting/parse-date-time';
import { parseStringToNumber } from '@/core/formatting/parse-number';
import { toClockTime } from '@/core/formatting/time-zone';

import { DAY } from './calendar';
import type { IFormulaContext } from './formula-function';
import { getItems, isBlank, type ITypedValue, type IValueType } from './typed-value';

/** A point in time, and what the clocks of the formula's time zone show then. */
export interface IMoment {
  instant: number;
  clock: number;
}

export const toMoment = (instant: number, timeZone: string): IMoment => ({
  instant,
  clock: toClockTime(instant, timeZone),
});

export const toDate = (item: unknown, { timeZone }: IFormulaContext): IMoment => {
  const instant = parseDateTime(String(item), timeZone);
  if (Number.isNaN(instant)) throw new Error(`${item} is not a date`);
  return toMoment(instant, timeZone);
};

/** A blank is 0, as in a spreadsheet. */
export const toNumber = (item: unknown): number => {
  if (isBlank(item)) return 0;
  const number = typeof item === 'string' ? parseStringToNumber(item) : Number(item);
  if (number === null || !Number.isFinite(number)) throw new Error(`${item} is not a number`);
  return number;
};

/** The text "false" is taken for an empty box, because other tables and files write it so. */
export const toLogical = (item: unknown): boolean => Boolean(item) && String(item).toLowerCase() !== 'false';

/** Leaves out the time of day at midnight, as for a date without one. */
const writeDate = (item: unknown, context: IFormulaContext): string => {
  const { instant, clock } = toDate(item, context);
  return writeByPattern(instant, clock % DAY ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD', context.timeZone);
};

export const toTexts = (value: ITypedValue, context: IFormulaContext): string[] =>
  getItems(value)
    .filter((item) => !isBlank(item))
    .map((item) => (value.type === CellValueType.DateTime ? writeDate(item, context) : String(item)));

export const toText = (value: ITypedValue, context: IFormulaContext): string => toTexts(value, context).join(', ');

/** Converts a value to a type that `getCommonType` has found for several expressions. */
export const convert = (value: ITypedValue, { type, isMultiple }: IValueType, context: IFormulaContext): unknown => {
  const items = type === value.type ? getItems(value) : toTexts(value, context);
  return isMultiple ? items : items[0];
};
