/*
 * Gives a formula the id and the automatic number of its record, or undefined when there is no
 * record.
 */
import { CellValueType } from '@/core/fields/cell-value-type';

import { defineFunction } from '../formula-function';
import { FunctionName } from '../function-name';

export const systemFunctions = {
  [FunctionName.RecordId]: defineFunction(CellValueType.String, [], ({ record }) => record?.id),
  [FunctionName.AutoNumber]: defineFunction(CellValueType.Number, [], ({ record }) => record?.autoNumber),
};
