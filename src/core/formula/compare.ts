import { CellValueType } from '@/core/fields/cell-value-type';

import type { IFormulaContext } from './formula-function';
import { date, logical, number, text } from './parameters';
import { getItems, isBlank, type ITypedValue } from './typed-value';

type Read = (value: ITypedValue, context: IFormulaContext) => number | string | undefined;

/** Both sides are read as the first of these types that one of them has; a blank gives nothing. */
const readers: readonly [CellValueType, Read][] = [
  [CellValueType.DateTime, (value, context) => date.read([value], context)?.instant.valueOf()],
  [
    CellValueType.Number,
    (value, context) => (getItems(value).every(isBlank) ? undefined : number.read([value], context)),
  ],
  [CellValueType.Boolean, (value, context) => Number(logical.read([value], context))],
  [CellValueType.String, (value, context) => text.read([value], context) || undefined],
];

/** Below 0, 0 or above 0, as `sort` takes it. NaN for a blank and a value: neither comes first. */
export const compare = (left: ITypedValue, right: ITypedValue, context: IFormulaContext): number => {
  const [, read] = readers.find(([type]) => left.type === type || right.type === type)!;
  const [a, b] = [read(left, context), read(right, context)];
  if (a === undefined || b === undefined) return a === b ? 0 : NaN;
  if (a === b) return 0;
  return a < b ? -1 : 1;
};
