import type { Parser } from 'antlr4ng';

/** So deep nobody nests expressions, and the stack of a phone still has room for it. */
export const MOST_NESTED = 400;

/** Refuses a text whose expressions are nested too deeply: whoever walks through their tree would fill the stack. */
export const limitNesting = (parser: Parser): void => {
  const enter = parser.enterRecursionRule.bind(parser);
  const leave = parser.unrollRecursionContexts.bind(parser);
  let depth = 0;
  parser.enterRecursionRule = (...rule) => {
    depth += 1;
    if (depth > MOST_NESTED) throw new Error(`More than ${MOST_NESTED} expressions stand in one another`);
    enter(...rule);
  };
  parser.unrollRecursionContexts = (parent) => {
    depth -= 1;
    leave(parent);
  };
};
