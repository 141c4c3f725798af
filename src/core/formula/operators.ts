import { CellValueType } from '@/core/fields/cell-value-type';

import { compare } from './compare';
import { divide, multiply, sum } from './decimals';
import { chooseFunction, defineFunction, type IFormulaFunction } from './formula-function';
import { FunctionName } from './function-name';
import { FUNCTIONS } from './functions';
import { anything, number, text } from './parameters';

const add = defineFunction(CellValueType.Number, [number, number], (left, right) => sum([left, right]));
const join = defineFunction(CellValueType.String, [text, text], (left, right) => left + right);

const comparison = (test: (order: number) => boolean) =>
  defineFunction(CellValueType.Boolean, [anything, anything], (left, right, context) =>
    test(compare(left, right, context)),
  );

const isUnequal = comparison((order) => order !== 0);

export const OPERATORS: Readonly<Record<string, IFormulaFunction>> = {
  '*': defineFunction(CellValueType.Number, [number, number], multiply),
  '/': defineFunction(CellValueType.Number, [number, number], divide),
  '%': FUNCTIONS[FunctionName.Mod],
  '+': chooseFunction((values) => (values.some(({ type }) => type === CellValueType.String) ? join : add)),
  '-': defineFunction(CellValueType.Number, [number, number], (left, right) => sum([left, -right])),
  '&': join,
  '=': comparison((order) => order === 0),
  '!=': isUnequal,
  '<>': isUnequal,
  '<': comparison((order) => order < 0),
  '<=': comparison((order) => order <= 0),
  '>': comparison((order) => order > 0),
  '>=': comparison((order) => order >= 0),
  '&&': FUNCTIONS[FunctionName.And],
  '||': FUNCTIONS[FunctionName.Or],
};
