import { CellValueType } from '@/core/fields/cell-value-type';

export interface IValueType {
  type: CellValueType;
  isMultiple: boolean;
  /** Set where there is no value to tell the type, as in a blank: beside another value it takes that one's. */
  isOpen?: boolean;
}

/** What an expression gives: a cell value, as the field of that type holds it. */
export interface ITypedValue extends IValueType {
  readonly value: unknown;
}

export const BLANK: ITypedValue = { type: CellValueType.String, isMultiple: false, isOpen: true, value: null };

/** Computed when somebody reads it: the types need no values, and a branch that is not taken must not fail. */
export class ComputedValue implements ITypedValue {
  readonly type: CellValueType;
  readonly isMultiple: boolean;
  readonly isOpen?: boolean;
  private computed?: { value: unknown };

  constructor(
    { type, isMultiple, isOpen }: IValueType,
    private readonly compute: () => unknown,
  ) {
    this.type = type;
    this.isMultiple = isMultiple;
    this.isOpen = isOpen;
  }

  get value(): unknown {
    this.computed ??= { value: this.compute() };
    return this.computed.value;
  }
}

export const isBlank = (item: unknown): boolean => item == null || item === '';

/** The values of a list, blanks included; a single value is a list of one. */
export const getItems = ({ value, isMultiple }: ITypedValue): unknown[] => {
  if (Array.isArray(value)) return value;
  return isMultiple && value == null ? [] : [value];
};

/** The type that holds the values of all these expressions. */
export const getCommonType = (values: readonly IValueType[]): IValueType => {
  const [first, ...others] = values.filter(({ isOpen }) => !isOpen);
  if (!first) return BLANK;
  return {
    type: others.every(({ type }) => type === first.type) ? first.type : CellValueType.String,
    isMultiple: [first, ...others].some(({ isMultiple }) => isMultiple),
  };
};
