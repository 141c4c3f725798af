import type { FieldReferenceContext } from './generated/FormulaParser';

/** The id or name between the braces. */
export const readFieldReference = (node: FieldReferenceContext): string =>
  node
    .getText()
    .slice(1, -1)
    .replace(/\\([\\}])/g, '$1');

export const writeFieldReference = (key: string): string => `{${key.replace(/[\\}]/g, '\\$&')}}`;
