import type { ComposerToken } from './composer-token';
import { attachmentMarker } from './marker-writers';

/** Gives the marker that stands for a chip in the message, or nothing while its file is not on the server. */
export function tokenMarker(token: ComposerToken): string | undefined {
  return token.kind === 'attachment' && token.ref ? attachmentMarker(token.ref) : token.marker;
}

/** The message that chips and typed text make: every chip on a line of its own, then the text. */
export const composeOutgoing = (tokens: ComposerToken[], text: string): string =>
  [...tokens.map(tokenMarker), text.trim()].filter(Boolean).join('\n');
