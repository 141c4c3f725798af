import type { ParseTree } from 'antlr4ng';

import { FieldReferenceContext } from './generated/FormulaParser';

/**
 * Finds the references of a formula in their order. A long sum is a deep tree, where recursion could fill the stack.
 */
export const findFieldReferences = (formula: ParseTree): FieldReferenceContext[] => {
  const found: FieldReferenceContext[] = [];
  const waiting = [formula];
  for (let node = waiting.pop(); node; node = waiting.pop()) {
    if (node instanceof FieldReferenceContext) found.push(node);
    else for (let at = node.getChildCount() - 1; at >= 0; at -= 1) waiting.push(node.getChild(at)!);
  }
  return found;
};

/** The id or name between the braces. */
export const readFieldReference = (node: FieldReferenceContext): string =>
  node
    .getText()
    .slice(1, -1)
    .replace(/\\([\\}])/g, '$1');

export const writeFieldReference = (key: string): string => `{${key.replace(/[\\}]/g, '\\$&')}}`;
