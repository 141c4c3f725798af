import type { IFormulaFunction } from './formula-function';
import type { FunctionName } from './function-name';
import { arrayFunctions } from './functions/array-functions';
import { dateTimeFunctions } from './functions/date-time-functions';
import { logicalFunctions } from './functions/logical-functions';
import { numericFunctions } from './functions/numeric-functions';
import { systemFunctions } from './functions/system-functions';
import { textFunctions } from './functions/text-functions';

export const FUNCTIONS: Readonly<Record<FunctionName, IFormulaFunction>> = {
  ...numericFunctions,
  ...textFunctions,
  ...logicalFunctions,
  ...dateTimeFunctions,
  ...arrayFunctions,
  ...systemFunctions,
};
