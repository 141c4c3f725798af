import { findFieldReferences, readFieldReference, writeFieldReference } from './field-reference';
import type { RootContext } from './generated/FormulaParser';

/** Rewrites the field references of a formula and leaves all else as it was typed. */
export class ConversionVisitor {
  private result = '';
  private isSafe = false;

  constructor(private readonly replacements: ReadonlyMap<string, string>) {}

  /** Leaves an unknown reference as it is, in place of refusing the formula. */
  safe(): void {
    this.isSafe = true;
  }

  getResult(): string {
    return this.result;
  }

  visit(formula: RootContext): void {
    const input = formula.start!.inputStream!;
    let position = 0;
    for (const reference of findFieldReferences(formula)) {
      const key = readFieldReference(reference);
      const replacement = this.replacements.get(key);
      if (replacement === undefined && !this.isSafe) throw new Error(`Field ${key} not found`);
      const { start, stop } = reference.start!;
      this.result += input.getTextFromRange(position, start - 1) + writeFieldReference(replacement ?? key);
      position = stop + 1;
    }
    this.result += input.getTextFromRange(position, input.size - 1);
  }
}
