import { CharStream, CommonTokenStream } from 'antlr4ng';

import { limitNesting } from '@/core/utils/limit-nesting';

import { FormulaErrorListener } from './formula-error-listener';
import { FormulaLexer } from './generated/FormulaLexer';
import { FormulaParser, type RootContext } from './generated/FormulaParser';

export const parseFormula = (expression: string): RootContext => {
  const lexer = new FormulaLexer(CharStream.fromString(expression));
  const parser = new FormulaParser(new CommonTokenStream(lexer));
  parser.removeErrorListeners();
  parser.addErrorListener(new FormulaErrorListener());
  limitNesting(parser);
  return parser.root();
};
