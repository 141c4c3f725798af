import { CellValueType } from '@/core/fields/cell-value-type';
import { dayjs } from '@/core/formatting/dayjs';
import type { IRecord } from '@/core/tables/record';

import type { ITypedValue, IValueType } from './typed-value';

/** What a formula is computed for. */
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
  /** The types of value that can be read so. */
  types: readonly CellValueType[];
  isOptional?: boolean;
  isRest?: boolean;
  /** Undefined for a blank without which the function has no result. */
  read(values: readonly ITypedValue[], context: IFormulaContext): T | undefined;
}

/** 0.1 + 0.2 is 0.3 to anyone who reads it. */
export const dropBinaryNoise = (value: number): number =>
  Number.isInteger(value) ? value : Number(value.toPrecision(15));

/** Has few decimals but for the noise. Those of a third have no end: cut off, three of them would not make 1. */
const isNoisyDecimal = (value: number): boolean => /000(?:e|$)/.test(value.toPrecision(15));

const toCellValue = (result: unknown): unknown => {
  if (dayjs.isDayjs(result)) return result.toISOString();
  if (Array.isArray(result)) return result.filter((item) => item != null);
  if (typeof result !== 'number') return result ?? null;
  if (!Number.isFinite(result)) throw new Error('The result is not a number');
  return isNoisyDecimal(result) ? dropBinaryNoise(result) : result;
};

type IParameters = readonly IParameter<unknown>[];

/** What the parameters give when they are read. */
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
  return {
    findProblem(values) {
      if (values.length < least) return 'too few parameters';
      if (values.length > most) return 'too many parameters';
      const wrong = values.findIndex((value, at) => !(parameters[at] ?? parameters.at(-1)).types.includes(value.type));
      return wrong < 0 ? undefined : `parameter ${wrong + 1} can't be of type ${values[wrong].type}`;
    },
    getType: (values) => (typeof type === 'function' ? type(values) : { type, isMultiple: false }),
    compute(values, context) {
      const read = parameters.map((one, at) => one.read(values.slice(at, one.isRest ? undefined : at + 1), context));
      return read.includes(undefined) ? null : toCellValue(compute(...(read as IRead<Parameters>), context));
    },
  };
};

/** A function that computes in another way for other types of parameters. */
export const chooseFunction = (choose: (values: readonly ITypedValue[]) => IFormulaFunction): IFormulaFunction => ({
  findProblem: (values) => choose(values).findProblem(values),
  getType: (values) => choose(values).getType(values),
  compute: (values, context) => choose(values).compute(values, context),
});
