import { DefaultErrorStrategy, type Parser } from 'antlr4ng';

import { Query } from './generated/Query';

/**
 * Ends the parse at the first error. The errors are plain ones: the parser would catch its own kind
 * in an outer rule and report it again with another token.
 */
export class JsonErrorStrategy extends DefaultErrorStrategy {
  override reportError(parser: Parser): never {
    throw new Error(`expression parsing failure, invalid token: '${parser.getCurrentToken().text}'`);
  }

  /** One missing parenthesis is supplied, but not to make an empty list of a lone closing one. */
  override reportMissingToken(parser: Parser): void {
    if (parser.getCurrentToken().type === Query.CLOSE_PAREN) this.reportError(parser);
    super.reportMissingToken(parser);
  }

  override reportUnwantedToken(parser: Parser): never {
    throw new Error(`unrecognized token: '${parser.getCurrentToken().text}'`);
  }
}
