import { CellValueType } from '@/core/fields/cell-value-type';
import { writeDateTime } from '@/core/formatting/parse-date-time';
import type { IRecord } from '@/core/tables/record';

import { tidy } from './decimals';
import type { ITypedValue, IValueType } from './typed-value';

/** The record and the time zone for which a formula is computed. */
export interface IFormulaContext {
  record?: Partial<IRecord>;
  timeZone: string;
}

export interface IFormulaFunction {
  /** What is wrong with the parameters, if anything. */
  findProblem(values: readonly ITypedValue[]): string | undefined;
  getType(values: readonly ITypedValue[]): IValueType;
  compute(values: readonly ITypedValue[], context: IFormulaContext): unknown;
}

/** How a function reads one of its parameters, or with `isRest` all that are left. */
export interface IParameter<T> {
  /** The types of value that the parameter accepts. */
  types: readonly CellValueType[];
  isOptional?: boolean;
  isRest?: boolean;
  /** Gives undefined for a blank when the function has no result without a value. */
  read(values: readonly ITypedValue[], context: IFormulaContext): T | undefined;
}

/** Far longer than any text in a cell, and short enough not to fill the memory. */
const LONGEST_TEXT = 1_000_000;

export const checkLength = (length: number): void => {
  if (length > LONGEST_TEXT) throw new Error('The text is too long');
};

/** Turns the result of a function into the value of a cell. For a date, the result is its instant in milliseconds. */
const toCellValue = (result: unknown, type: CellValueType): unknown => {
  if (Array.isArray(result)) return result.filter((item) => item != null);
  if (typeof result === 'string') checkLength(result.length);
  if (typeof result !== 'number') return result ?? null;
  if (type === CellValueType.DateTime) {
    const date = writeDateTime(result);
    if (!date) throw new Error('The date is beyond the years 0 to 9999');
    return date;
  }
  if (!Number.isFinite(result)) throw new Error('The result is not a number');
  return tidy(result);
};

type IParameters = readonly IParameter<unknown>[];

/** The types of the values that the parameters give when they are read. */
type IRead<Parameters extends IParameters> = {
  [K in keyof Parameters]: Parameters[K] extends IParameter<infer T> ? T : never;
};

/** A function that reads each parameter in its own way and computes its result from them. */
export const defineFunction = <const Parameters extends IParameters>(
  type: CellValueType | ((values: readonly ITypedValue[]) => IValueType),
  parameters: Parameters,
  compute: (...parameters: [...IRead<Parameters>, IFormulaContext]) => unknown,
): IFormulaFunction => {
  const least = parameters.filter(({ isOptional }) => !isOptional).length;
  const most = parameters.at(-1)?.isRest ? Infinity : parameters.length;
  const getType = (values: readonly ITypedValue[]) =>
    typeof type === 'function' ? type(values) : { type, isMultiple: false };
  return {
    findProblem(values) {
      if (values.length < least) return 'too few parameters';
      if (values.length > most) return 'too many parameters';
      const wrong = values.findIndex((value, at) => !(parameters[at] ?? parameters.at(-1)).types.includes(value.type));
      return wrong < 0 ? undefined : `parameter ${wrong + 1} can't be of type ${values[wrong].type}`;
    },
    getType,
    compute(values, context) {
      const read = parameters.map((one, at) => one.read(values.slice(at, one.isRest ? undefined : at + 1), context));
      if (read.includes(undefined)) return null;
      return toCellValue(compute(...(read as IRead<Parameters>), context), getType(values).type);
    },
  };
};

/** Combines functions that compute the same in different ways, and chooses one by the types of the parameters. */
export const chooseFunction = (choose: (values: readonly ITypedValue[]) => IFormulaFunction): IFormulaFunction => ({
  findProblem: (values) => choose(values).findProblem(values),
  getType: (values) => choose(values).getType(values),
  compute: (values, context) => choose(values).compute(values, context),
});
