/*
 * Defines the numeric functions by handing calculations to `defineFunction`. Sums and averages go
 * through the helpers for decimals, and rounding to a precision or a multiple tidies the value
 * first, so that floating-point noise does not decide the result. Average, Max and Min give null
 * for an empty list.
 */
import { CellValueType } from '@/core/fields/cell-value-type';
import { roundTo } from '@/core/formatting/number-formatting';
import { parseStringToNumber } from '@/core/formatting/parse-number';

import { divide, getRemainder, multiply, raise, sum, tidy } from '../decimals';
import { chooseFunction, defineFunction } from '../formula-function';
import { FunctionName } from '../function-name';
import { dates, number, numbers, optional, text } from '../parameters';

const { DateTime, Number: Numeric } = CellValueType;

const ofNumber = (compute: (value: number) => number) => defineFunction(Numeric, [number], compute);

/** MAX or MIN, for numbers and for dates. */
const pickOne = (pick: (left: number, right: number) => number) => {
  // The wrapper passes on just two arguments: `reduce` also hands over the index and the array,
  // with which Math.max would give NaN.
  const ofNumbers = defineFunction(Numeric, [numbers], (values) =>
    values.length ? values.reduce((a, b) => pick(a, b)) : null,
  );
  const ofDates = defineFunction(DateTime, [dates], (values) =>
    values.length ? values.map(({ instant }) => instant).reduce((a, b) => pick(a, b)) : null,
  );
  // One date among the values is enough for all of them to be read as dates.
  return chooseFunction((values) => (values.some(({ type }) => type === DateTime) ? ofDates : ofNumbers));
};

/** Rounds without regard to the sign: -2.5 becomes -3, as 2.5 becomes 3. */
const toPrecision = (round: (value: number) => number) =>
  defineFunction(Numeric, [number, optional(number, 0)], (value, precision) => {
    const toWhole = (moved: number) => round(tidy(moved));
    // RoundUp thus goes away from 0 and RoundDown towards it: -2.1 becomes -3 and -2.9 becomes -2.
    // A precision of 1.9 counts as 1.
    return Math.sign(value) * roundTo(Math.abs(value), Math.trunc(precision), toWhole);
  });

/**
 * Unlike `toPrecision` it keeps the sign while rounding: with a significance of 5, Ceiling turns 7
 * / 5 = 1.4 into 2 and so gives 10, but -7 becomes -5.
 */
const toMultiple = (round: (value: number) => number) =>
  defineFunction(Numeric, [number, optional(number, 1)], (value, significance) =>
    multiply(round(tidy(divide(value, significance))), significance),
  );

/**
 * Odd tests `value < 0` because the sign of 0 is 0: so 0 becomes 1, and 2 becomes 3. Int goes
 * down, from -2.5 to -3, where RoundDown gives -2.
 */
export const numericFunctions = {
  [FunctionName.Sum]: defineFunction(Numeric, [numbers], sum),
  [FunctionName.Average]: defineFunction(Numeric, [numbers], (values) =>
    values.length ? divide(sum(values), values.length) : null,
  ),
  [FunctionName.Max]: pickOne(Math.max),
  [FunctionName.Min]: pickOne(Math.min),
  [FunctionName.Round]: toPrecision(Math.round),
  [FunctionName.RoundUp]: toPrecision(Math.ceil),
  [FunctionName.RoundDown]: toPrecision(Math.floor),
  [FunctionName.Ceiling]: toMultiple(Math.ceil),
  [FunctionName.Floor]: toMultiple(Math.floor),
  // The next even or odd number away from 0.
  [FunctionName.Even]: ofNumber((value) => Math.sign(value) * Math.ceil(Math.abs(value) / 2) * 2),
  [FunctionName.Odd]: ofNumber((value) => (value < 0 ? -1 : 1) * (Math.ceil((Math.abs(value) - 1) / 2) * 2 + 1)),
  [FunctionName.Int]: ofNumber(Math.floor),
  [FunctionName.Abs]: ofNumber(Math.abs),
  [FunctionName.Sqrt]: ofNumber(Math.sqrt),
  // Without an exponent the result is the square, as the help for formulas says.
  [FunctionName.Power]: defineFunction(Numeric, [number, optional(number, 2)], raise),
  [FunctionName.Exp]: ofNumber(Math.exp),
  [FunctionName.Log]: defineFunction(
    Numeric,
    [number, optional(number, 10)],
    (value, base) => Math.log(value) / Math.log(base),
  ),
  [FunctionName.Mod]: defineFunction(Numeric, [number, number], getRemainder),
  [FunctionName.Value]: defineFunction(Numeric, [text], (value) => parseStringToNumber(value)),
};
