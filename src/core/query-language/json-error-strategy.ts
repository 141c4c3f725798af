import { DefaultErrorStrategy, type Parser } from 'antlr4ng';

/**
 * Ends the parse at the first error. The errors are plain ones: the parser would catch its own kind
 * in an outer rule and report it again with another token.
 */
export class JsonErrorStrategy extends DefaultErrorStrategy {
  override reportError(parser: Parser): never {
    throw new Error(`expression parsing failure, invalid token: '${parser.getCurrentToken().text}'`);
  }

  override reportMissingToken(parser: Parser): never {
    this.reportError(parser);
  }

  override reportUnwantedToken(parser: Parser): never {
    throw new Error(`unrecognized token: '${parser.getCurrentToken().text}'`);
  }
}
