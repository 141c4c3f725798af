import { readFieldReference } from './field-reference';
import type { FieldReferenceContext } from './generated/FormulaParser';
import { FormulaVisitor } from './generated/FormulaVisitor';

/** Lists the fields that a formula refers to, in order and as often as it does. */
export class FieldReferenceVisitor extends FormulaVisitor<string[]> {
  override visitFieldReference = (node: FieldReferenceContext) => [readFieldReference(node)];

  protected override defaultResult(): string[] {
    return [];
  }

  protected override aggregateResult(before: string[], next: string[]): string[] {
    return [...before, ...next];
  }
}
