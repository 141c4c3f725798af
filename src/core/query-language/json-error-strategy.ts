import { DefaultErrorStrategy, type Parser } from 'antlr4ng';

import { Query } from './generated/Query';

/**
 * Ends the parsing at the first error. It throws ordinary errors, because the parser would catch those of its own kind
 * in an outer rule, and report them again for another token.
 */
export class JsonErrorStrategy extends DefaultErrorStrategy {
  override reportError(parser: Parser): never {
    throw new Error(`expression parsing failure, invalid token: '${parser.getCurrentToken().text}'`);
  }

  /** Adds a missing parenthesis, but makes no empty list of a single closing one. */
  override reportMissingToken(parser: Parser): void {
    if (parser.getCurrentToken().type === Query.CLOSE_PAREN) this.reportError(parser);
    super.reportMissingToken(parser);
  }

  override reportUnwantedToken(parser: Parser): never {
    throw new Error(`unrecognized token: '${parser.getCurrentToken().text}'`);
  }
}
