import { CellValueType } from '@/core/fields/cell-value-type';
import { dayjs } from '@/core/formatting/dayjs';

import { readNumber } from '../convert';
import { chooseFunction, defineFunction, dropBinaryNoise } from '../formula-function';
import { FunctionName } from '../function-name';
import { dates, number, numbers, optional, text } from '../parameters';
import { inWholeNumbers, sum } from '../whole-numbers';

const { DateTime, Number: Numeric } = CellValueType;

const ofNumber = (compute: (value: number) => number) => defineFunction(Numeric, [number], compute);

/** The greatest or the least of numbers or of dates. */
const pickOne = (pick: (left: number, right: number) => number) => {
  const ofNumbers = defineFunction(Numeric, [numbers], (values) =>
    values.length ? values.reduce((a, b) => pick(a, b)) : null,
  );
  const ofDates = defineFunction(DateTime, [dates], (values) =>
    values.length ? dayjs.utc(values.map(({ instant }) => instant.valueOf()).reduce((a, b) => pick(a, b))) : null,
  );
  return chooseFunction((values) => (values.some(({ type }) => type === DateTime) ? ofDates : ofNumbers));
};

/** Rounds the number without its sign: -2.5 goes where 2.5 goes. */
const toPrecision = (round: (value: number) => number) =>
  defineFunction(Numeric, [number, optional(number, 0)], (value, precision) => {
    const scale = 10 ** Math.trunc(precision);
    return (Math.sign(value) * round(dropBinaryNoise(Math.abs(value) * scale))) / scale;
  });

const toMultiple = (round: (value: number) => number) =>
  defineFunction(
    Numeric,
    [number, optional(number, 1)],
    (value, significance) => round(dropBinaryNoise(value / significance)) * significance,
  );

export const numericFunctions = {
  [FunctionName.Sum]: defineFunction(Numeric, [numbers], sum),
  [FunctionName.Average]: defineFunction(Numeric, [numbers], (values) =>
    values.length ? sum(values) / values.length : null,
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
  // With one parameter, as the formula help offers it, the square.
  [FunctionName.Power]: defineFunction(Numeric, [number, optional(number, 2)], (value, exponent) => value ** exponent),
  [FunctionName.Exp]: ofNumber(Math.exp),
  [FunctionName.Log]: defineFunction(
    Numeric,
    [number, optional(number, 10)],
    (value, base) => Math.log(value) / Math.log(base),
  ),
  // The result has the sign of the divisor, as in a spreadsheet.
  [FunctionName.Mod]: defineFunction(Numeric, [number, number], (value, divisor) =>
    inWholeNumbers([value, divisor], ([whole, by]) => ((whole % by) + by) % by),
  ),
  [FunctionName.Value]: defineFunction(Numeric, [text], (value) => readNumber(value)),
};
