import { type ATNSimulator, BaseErrorListener, type Recognizer, Token } from 'antlr4ng';

/** Refuses a formula at the first place that the grammar does not know. */
export class FormulaErrorListener extends BaseErrorListener {
  override syntaxError(_recognizer: Recognizer<ATNSimulator>, token: Token | null): void {
    if (!token || token.type === Token.EOF) throw new Error('The formula ends too early');
    throw new Error(`Unexpected ${token.text} at character ${token.start + 1} of the formula`);
  }
}
