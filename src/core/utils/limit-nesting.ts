import type { Parser } from 'antlr4ng';

/** Far more than anybody writes, and far less than fills the stack of a phone. */
export const MOST_NESTED = 400;

/** Refuses a text whose expressions stand in one another too deeply for those who read the tree. */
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
