import { CellValueType } from '@/core/fields/cell-value-type';

export interface IValueType {
  type: CellValueType;
  isMultiple: boolean;
  /** Set for a blank, which has no type of its own: beside another value it takes the type of that one. */
  isOpen?: boolean;
}

/** The value of an expression, in the form in which a cell of its type holds it. */
export interface ITypedValue extends IValueType {
  readonly value: unknown;
}

export const BLANK: ITypedValue = { type: CellValueType.String, isMultiple: false, isOpen: true, value: null };

/**
 * A value that is computed when it is first read. The type of a formula can be found without it, and an error in a
 * branch of IF that is not taken does no harm.
 */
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

/** The items of a list, blanks included. A single value gives a list of one. */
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
