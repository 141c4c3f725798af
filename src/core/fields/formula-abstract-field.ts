import { z } from 'zod';

import { assertNever } from '@/core/assert-never';
import { defaultDatetimeFormatting, formatDateToString } from '@/core/formatting/datetime-formatting';
import type { IUnionFormatting } from '@/core/formatting/formatting';
import { defaultNumberFormatting, formatNumberToString } from '@/core/formatting/number-formatting';
import { EvalVisitor } from '@/core/formula/eval-visitor';
import type { IFormulaContext } from '@/core/formula/formula-function';
import type { RootContext } from '@/core/formula/generated/FormulaParser';
import { parseFormula } from '@/core/formula/parse-formula';
import type { ITypedValue } from '@/core/formula/typed-value';

import { booleanCellValueSchema } from './boolean-cell-value';
import { CellValueType } from './cell-value-type';
import { dataFieldCellValueSchema } from './date-field';
import { FieldCore } from './field-core';
import { numberCellValueSchema } from './number-field';
import { singleLineTextCelValueSchema } from './single-line-text-field';

/** The schema of one computed value. */
export const getFormulaCellValueSchema = (cellValueType: CellValueType) => {
  switch (cellValueType) {
    case CellValueType.Number:
      return numberCellValueSchema;
    case CellValueType.DateTime:
      return dataFieldCellValueSchema;
    case CellValueType.String:
      return singleLineTextCelValueSchema;
    case CellValueType.Boolean:
      return booleanCellValueSchema;
    default:
      return assertNever(cellValueType);
  }
};

type IComputedFieldOptions = { expression?: string; timeZone?: string; formatting?: IUnionFormatting };

/**
 * The parsed expression of each field. It is kept outside of the field, which holds only the properties of its record:
 * a copy of the field with another expression is parsed anew.
 */
const trees = new WeakMap<FormulaAbstractCore, RootContext>();

/** A field whose values the system computes from an expression. */
export abstract class FormulaAbstractCore extends FieldCore {
  abstract override options: IComputedFieldOptions;

  static parse(expression: string): RootContext {
    return parseFormula(expression);
  }

  /** The parsed expression. It is parsed once, so a new expression needs a new field core. */
  get tree(): RootContext {
    const tree = trees.get(this) ?? FormulaAbstractCore.parse(this.options.expression ?? '');
    trees.set(this, tree);
    return tree;
  }

  evaluate(dependencies: ReadonlyMap<string, FieldCore>, record?: IFormulaContext['record']): ITypedValue {
    return new EvalVisitor(dependencies, record, this.options.timeZone).visit(this.tree)!;
  }

  item2String(value?: unknown): string {
    // After a change of the expression, the formatting may still be one for the former type of value.
    const formatting = this.options?.formatting;
    if (this.cellValueType === CellValueType.Number) {
      const shown = formatting && 'type' in formatting ? formatting : defaultNumberFormatting;
      return formatNumberToString(value as number, shown);
    }
    if (this.cellValueType === CellValueType.DateTime) {
      const { timeZone = defaultDatetimeFormatting.timeZone } = this.options ?? {};
      const shown = formatting && 'date' in formatting ? formatting : { ...defaultDatetimeFormatting, timeZone };
      return formatDateToString(value as string, shown);
    }
    return value == null ? '' : String(value);
  }

  /** Only the system writes the values of a computed field. */
  convertStringToCellValue(_text: string): null {
    return null;
  }

  repair(_value: unknown): null {
    return null;
  }

  validateCellValue(value: unknown): z.ZodSafeParseResult<unknown> {
    const schema = getFormulaCellValueSchema(this.cellValueType);
    return (this.isMultipleCellValue ? z.array(schema) : schema).nullable().safeParse(value);
  }
}
