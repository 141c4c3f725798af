/*
 * Defines the functions that choose, combine or test values. IF and SWITCH derive their type from
 * all the results they could give and convert the picked one to it, so the type does not depend on
 * which case applies. Parameters can arrive as typed values whose `value` is read late, so a
 * failure in one shows when it is read, and the test for errors relies on that.
 */
import { CellValueType } from '@/core/fields/cell-value-type';

import { compare } from '../compare';
import { convert, toLogical } from '../convert';
import { defineFunction, type IFormulaContext } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, everything, logical, optional, text } from '../parameters';
import { BLANK, getCommonType, getItems, type ITypedValue } from '../typed-value';

const { Boolean: Logical } = CellValueType;

/**
 * The results among the parameters of SWITCH. Behind the expression come pairs of a pattern and its result, and then
 * perhaps a default result.
 */
const getResults = (cases: readonly ITypedValue[]) => cases.filter((_, at) => at % 2 === 1 || at === cases.length - 1);

const pickCase = (expression: ITypedValue, cases: readonly ITypedValue[], context: IFormulaContext): ITypedValue => {
  // The bound leaves a last case without a partner alone: of 5 cases, 0 to 3 are two pairs and 4
  // is the default.
  for (let at = 0; at + 1 < cases.length; at += 2) {
    // The first pattern that equals the expression wins; later ones are not compared.
    if (compare(expression, cases[at], context) === 0) return cases[at + 1];
  }
  return cases.length % 2 ? cases[cases.length - 1] : BLANK;
};

export const logicalFunctions = {
  [FunctionName.If]: defineFunction(
    ([, ...branches]) => getCommonType(branches),
    [logical, anything, optional(anything, BLANK)],
    (condition, then, otherwise, context) =>
      convert(condition ? then : otherwise, getCommonType([then, otherwise]), context),
  ),
  [FunctionName.Switch]: defineFunction(
    ([, ...cases]) => getCommonType(getResults(cases)),
    [anything, everything],
    (expression, cases, context) =>
      convert(pickCase(expression, cases, context), getCommonType(getResults(cases)), context),
  ),
  // AND and OR stop at the first value that decides, so a later one may fail.
  [FunctionName.And]: defineFunction(Logical, [everything], (values) =>
    values.every((value) => getItems(value).every(toLogical)),
  ),
  [FunctionName.Or]: defineFunction(Logical, [everything], (values) =>
    values.some((value) => getItems(value).some(toLogical)),
  ),
  [FunctionName.Xor]: defineFunction(
    Logical,
    [everything],
    (values) => values.flatMap(getItems).filter(toLogical).length % 2 === 1,
  ),
  [FunctionName.Not]: defineFunction(Logical, [logical], (value) => !value),
  [FunctionName.Blank]: defineFunction(
    () => BLANK,
    [],
    () => null,
  ),
  [FunctionName.Error]: defineFunction(
    () => BLANK,
    [optional(text, '')],
    (message) => {
      throw new Error(message || 'Error');
    },
  ),
  [FunctionName.IsError]: defineFunction(Logical, [anything], (value) => {
    try {
      // Reading `value` is what may throw, so it has to stand inside the `try`; what it gives does
      // not matter.
      void value.value;
      return false;
    } catch {
      return true;
    }
  }),
};
