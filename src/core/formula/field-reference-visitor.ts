import type { ParseTree } from 'antlr4ng';

import { findFieldReferences, readFieldReference } from './field-reference';

/** Lists the fields that a formula refers to, in order and as often as it does. */
export class FieldReferenceVisitor {
  visit(formula: ParseTree): string[] {
    return findFieldReferences(formula).map(readFieldReference);
  }
}
