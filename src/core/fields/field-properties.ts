import { FIELD_VO_PROPERTIES, type IFieldVo } from './field-record';

export interface IFieldPropertyOp {
  /** The name of a property of the field record. */
  key: string;
  newValue?: unknown;
}

/** The properties that an operation can set: all but the id and the state of the calculation. */
const settable: ReadonlySet<string> = new Set(FIELD_VO_PROPERTIES.filter((name) => name !== 'computeMeta'));

/** The record after the operations, each of which replaces a whole property. */
export const applyFieldPropertyOps = (field: IFieldVo, operations: IFieldPropertyOp[]): IFieldVo => {
  const changes = operations.filter(({ key }) => settable.has(key)).map(({ key, newValue }) => [key, newValue]);
  return { ...field, ...Object.fromEntries(changes) };
};
