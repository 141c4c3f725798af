import { CellValueType } from '@/core/fields/cell-value-type';

import { toTexts } from '../convert';
import { defineFunction } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, everything, optional, text } from '../parameters';
import { getItems, isBlank } from '../typed-value';

const { DateTime, Number: Numeric, String: Text } = CellValueType;

/** A function that gives a list of the same type. */
const ofList = (compute: (items: unknown[]) => unknown[]) =>
  defineFunction(
    ([{ type }]) => ({ type, isMultiple: true }),
    [anything],
    (list) => compute(getItems(list)),
  );

export const arrayFunctions = {
  [FunctionName.CountAll]: defineFunction(Numeric, [everything], (values) => values.flatMap(getItems).length),
  [FunctionName.CountA]: defineFunction(
    Numeric,
    [everything],
    (values) => values.flatMap(getItems).filter((item) => !isBlank(item)).length,
  ),
  // Dates are stored as numbers in a spreadsheet, so COUNT counts them, too.
  [FunctionName.Count]: defineFunction(
    Numeric,
    [everything],
    (values) =>
      values
        .filter(({ type }) => type === Numeric || type === DateTime)
        .flatMap(getItems)
        .filter((item) => !isBlank(item)).length,
  ),
  [FunctionName.ArrayJoin]: defineFunction(Text, [anything, optional(text, ', ')], (list, separator, context) =>
    toTexts(list, context).join(separator),
  ),
  [FunctionName.ArrayUnique]: ofList((items) => [...new Set(items)]),
  // Lists in a list are already flat when the field is read.
  [FunctionName.ArrayFlatten]: ofList((items) => items),
  [FunctionName.ArrayCompact]: ofList((items) => items.filter((item) => item !== '')),
};
