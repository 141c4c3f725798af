import { CellValueType } from '@/core/fields/cell-value-type';

import { type IMoment, toDate, toLogical, toNumber, toText } from './convert';
import type { IParameter } from './formula-function';
import { getItems, isBlank, type ITypedValue } from './typed-value';

const allTypes = Object.values(CellValueType);
const numberTypes = [CellValueType.Number, CellValueType.Boolean, CellValueType.String];
const dateTypes = [CellValueType.DateTime, CellValueType.String];

/** The only item of a list, or the value itself. */
export const getSingle = (value: ITypedValue): unknown => {
  const items = getItems(value);
  if (items.length > 1) throw new Error('A list of several values stands in place of one');
  return items[0];
};

const getFilledItems = (values: readonly ITypedValue[]): unknown[] =>
  values.flatMap(getItems).filter((item) => !isBlank(item));

export const number: IParameter<number> = {
  types: numberTypes,
  read: ([value]) => toNumber(getSingle(value)),
};

export const numbers: IParameter<number[]> = {
  types: numberTypes,
  isRest: true,
  read: (values) => getFilledItems(values).map(toNumber),
};

export const date: IParameter<IMoment> = {
  types: dateTypes,
  read([value], context) {
    const item = getSingle(value);
    return isBlank(item) ? undefined : toDate(item, context);
  },
};

export const dates: IParameter<IMoment[]> = {
  types: dateTypes,
  isRest: true,
  read: (values, context) => getFilledItems(values).map((item) => toDate(item, context)),
};

export const text: IParameter<string> = {
  types: allTypes,
  read: ([value], context) => toText(value, context),
};

export const texts: IParameter<string[]> = {
  types: allTypes,
  isRest: true,
  read: (values, context) => values.map((value) => toText(value, context)),
};

export const logical: IParameter<boolean> = {
  types: allTypes,
  read: ([value]) => getItems(value).some(toLogical),
};

/** A parameter that is handed over unread, for functions that may not need its value. */
export const anything: IParameter<ITypedValue> = {
  types: allTypes,
  read: ([value]) => value,
};

export const everything: IParameter<readonly ITypedValue[]> = {
  types: allTypes,
  isRest: true,
  read: (values) => values,
};

export const optional = <T>(parameter: IParameter<T>, fallback: T): IParameter<T> => ({
  ...parameter,
  isOptional: true,
  read: (values, context) => (values.length ? parameter.read(values, context) : fallback),
});
