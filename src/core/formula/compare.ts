import { CellValueType } from '@/core/fields/cell-value-type';

import { toDate, toNumber, toText } from './convert';
import { dropBinaryNoise } from './decimals';
import type { IFormulaContext } from './formula-function';
import { getSingle, logical } from './parameters';
import { isBlank, type ITypedValue } from './typed-value';

type Read = (value: ITypedValue, context: IFormulaContext) => number | string | undefined;

/**
 * Gives NaN for a text that can't be read as this type. So it is unequal to every number and date, and comes neither
 * before nor after them.
 */
const readSingle =
  (read: (item: unknown, context: IFormulaContext) => number): Read =>
  (value, context) => {
    const item = getSingle(value);
    if (isBlank(item)) return undefined;
    try {
      return read(item, context);
    } catch {
      return NaN;
    }
  };

/**
 * How two values are compared: the first type in this list that one of them has is the type as which both are read. A
 * blank gives undefined.
 */
const readers: readonly [CellValueType, Read][] = [
  [CellValueType.DateTime, readSingle((item, context) => toDate(item, context).instant)],
  [CellValueType.Number, readSingle((item) => dropBinaryNoise(toNumber(item)))],
  [CellValueType.Boolean, (value, context) => Number(logical.read([value], context))],
  [CellValueType.String, (value, context) => toText(value, context) || undefined],
];

/**
 * Gives a number below 0, 0 or above 0, as `sort` takes it, and NaN for a blank beside a value: neither comes first.
 */
export const compare = (left: ITypedValue, right: ITypedValue, context: IFormulaContext): number => {
  const [, read] = readers.find(([type]) => left.type === type || right.type === type)!;
  const [a, b] = [read(left, context), read(right, context)];
  if (a === b) return 0;
  if (a === undefined || b === undefined || Number.isNaN(a) || Number.isNaN(b)) return NaN;
  return a < b ? -1 : 1;
};
