import { BaseErrorListener, type ATNSimulator, type Lexer, type Recognizer } from 'antlr4ng';

/**
 * Refuses a text that the query language does not know. The lexer would skip it, and the filter would mean something
 * else.
 */
export class LexerErrorListener extends BaseErrorListener {
  override syntaxError<Simulator extends ATNSimulator>(recognizer: Recognizer<Simulator>): never {
    const { inputStream, tokenStartCharIndex } = recognizer as unknown as Lexer;
    throw new Error(`unrecognized token: '${inputStream.getTextFromRange(tokenStartCharIndex, inputStream.index)}'`);
  }
}
