import { readFieldReference, writeFieldReference } from './field-reference';
import type { FieldReferenceContext, RootContext } from './generated/FormulaParser';
import { FormulaVisitor } from './generated/FormulaVisitor';

/** Rewrites the field references of a formula and leaves all else as it was typed. */
export class ConversionVisitor extends FormulaVisitor<void> {
  private result = '';
  private position = 0;
  private isSafe = false;

  constructor(private readonly replacements: ReadonlyMap<string, string>) {
    super();
  }

  /** Leaves an unknown reference as it is, in place of refusing the formula. */
  safe(): void {
    this.isSafe = true;
  }

  getResult(): string {
    return this.result;
  }

  override visitRoot = (node: RootContext) => {
    this.visitChildren(node);
    const input = node.start!.inputStream!;
    this.result += input.getTextFromRange(this.position, input.size - 1);
  };

  override visitFieldReference = (node: FieldReferenceContext) => {
    const key = readFieldReference(node);
    const replacement = this.replacements.get(key);
    if (replacement === undefined && !this.isSafe) throw new Error(`Field ${key} not found`);
    const { start, stop, inputStream } = node.start!;
    this.result += inputStream!.getTextFromRange(this.position, start - 1) + writeFieldReference(replacement ?? key);
    this.position = stop + 1;
  };
}
