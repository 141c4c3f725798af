import { CellValueType } from '@/core/fields/cell-value-type';
import type { FieldCore } from '@/core/fields/field-core';
import { getDeviceTimeZone } from '@/core/formatting/time-zone';

import { readFieldReference } from './field-reference';
import type { IFormulaContext, IFormulaFunction } from './formula-function';
import type { FunctionName } from './function-name';
import { FUNCTIONS } from './functions';
import {
  type BooleanContext,
  type ExpressionContext,
  type FieldReferenceContext,
  type FunctionCallContext,
  type NegationContext,
  type NumberContext,
  OperationContext,
  type ParenthesesContext,
  type RootContext,
  type TextContext,
} from './generated/FormulaParser';
import { FormulaVisitor } from './generated/FormulaVisitor';
import { OPERATORS } from './operators';
import { BLANK, ComputedValue, type ITypedValue } from './typed-value';

const escapes: Record<string, string> = { n: '\n', r: '\r', t: '\t' };

const createLiteral = (type: CellValueType, value: unknown): ITypedValue => ({ type, isMultiple: false, value });

/**
 * Finds the type of a formula's result, for which the fields are enough. The result's `value` is computed only when it
 * is read.
 */
export class EvalVisitor extends FormulaVisitor<ITypedValue> {
  private readonly context: IFormulaContext;

  constructor(
    private readonly fields: ReadonlyMap<string, FieldCore>,
    record?: IFormulaContext['record'],
    timeZone = getDeviceTimeZone(),
  ) {
    super();
    this.context = { record, timeZone };
  }

  override visitRoot = (node: RootContext) => {
    const expression = node.expression();
    return expression ? this.evaluate(expression) : BLANK;
  };

  override visitParentheses = (node: ParenthesesContext) => this.evaluate(node.expression());

  override visitNumber = (node: NumberContext) => createLiteral(CellValueType.Number, Number(node.getText()));

  override visitBoolean = (node: BooleanContext) =>
    createLiteral(CellValueType.Boolean, node.getText().toLowerCase() === 'true');

  override visitText = (node: TextContext) => {
    const text = node.getText().slice(1, -1);
    // Only these escapes are replaced. All other backslashes stay, so that a regular expression can be typed as it is.
    const value = text.replace(/\\([nrt\\'"])/g, (_, escaped: string) => escapes[escaped] ?? escaped);
    // An empty text often stands for a blank, and so it may also stand beside numbers and dates.
    return { ...BLANK, isOpen: !value, value };
  };

  override visitFieldReference = (node: FieldReferenceContext) => {
    const id = readFieldReference(node);
    const field = this.fields.get(id);
    if (!field) throw new Error(`Field ${id} not found`);
    // Of links, people and files a formula gets the texts that the user sees.
    const read = (item: unknown) => (typeof item === 'object' && item ? field.item2String(item) : item);
    return new ComputedValue({ type: field.cellValueType, isMultiple: Boolean(field.isMultipleCellValue) }, () => {
      const value = this.context.record?.fields?.[id] ?? null;
      return Array.isArray(value) ? value.flat().map(read) : read(value);
    });
  };

  override visitFunctionCall = (node: FunctionCallContext) => {
    const name = node.NAME().getText().toUpperCase();
    const called = FUNCTIONS[name as FunctionName];
    if (!called) throw new Error(`There is no function ${name}`);
    return this.call(name, called, node.expression().map(this.evaluate));
  };

  override visitOperation = (node: OperationContext) => {
    // Each operation in a long sum holds the one before it as its left side. The loop goes without recursion, which
    // could fill the stack.
    const operations = [node];
    let first = node.expression(0)!;
    for (; first instanceof OperationContext; first = first.expression(0)!) operations.push(first);
    const results = [this.evaluate(first)];
    for (const operation of operations.reverse()) {
      const operator = operation._operator!.text!;
      const operands = [results.at(-1)!, this.evaluate(operation.expression(1)!)];
      results.push(this.call(operator, OPERATORS[operator], operands));
    }
    // Each result reads the one to its left. They are read from the first to the last, so that this, too, needs no
    // recursion.
    return new ComputedValue(results.at(-1)!, () => results.map(({ value }) => value).at(-1));
  };

  override visitNegation = (node: NegationContext) =>
    this.call('-', OPERATORS['-'], [createLiteral(CellValueType.Number, 0), this.evaluate(node.expression())]);

  private evaluate = (expression: ExpressionContext): ITypedValue => this.visit(expression)!;

  private call(name: string, called: IFormulaFunction, values: readonly ITypedValue[]): ITypedValue {
    const problem = called.findProblem(values);
    if (problem) throw new Error(`${name}: ${problem}`);
    return new ComputedValue(called.getType(values), () => called.compute(values, this.context));
  }
}
