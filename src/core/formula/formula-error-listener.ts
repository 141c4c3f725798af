import { type ATNSimulator, BaseErrorListener, type Parser, type Recognizer, Token } from 'antlr4ng';

import { FormulaLexer } from './generated/FormulaLexer';

/** Refuses a formula at the first place that the grammar does not know. */
export class FormulaErrorListener extends BaseErrorListener {
  override syntaxError(recognizer: Recognizer<ATNSimulator>, token: Token | null): void {
    const before = (recognizer as Parser).tokenStream.LT(-1);
    if (before?.type === FormulaLexer.NAME) {
      const { text, start } = before;
      throw new Error(
        `${text} at character ${start + 1} is no value: write {${text}} for a field, ${text}() for a function`,
      );
    }
    if (!token || token.type === Token.EOF) throw new Error('The formula ends too early');
    throw new Error(`Unexpected ${token.text} at character ${token.start + 1} of the formula`);
  }
}
