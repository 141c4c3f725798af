import type { ComposerToken } from './composer-token';
import { chipIconFor, chipLabel } from './marker-chip';
import { type MarkerToken, tokenizeMarkers } from './tokenize-markers';

/**
 * Numbers the restored chips. Stored drafts hold chips of an earlier start, so the numbers begin with the time and never
 * repeat.
 */
let restoredChips = Date.now();

function toChip(token: MarkerToken): ComposerToken {
  const key = `restored-${++restoredChips}`;
  const meta = 'meta' in token ? token.meta : {};
  if (token.type !== 'attachment')
    return {
      key,
      kind: 'marker',
      label: chipLabel(token),
      icon: chipIconFor(token),
      emoji: meta.icon,
      marker: token.value,
    };
  return {
    key,
    kind: 'attachment',
    name: token.name || 'file',
    uri: meta.url,
    mimeType: meta.type ?? 'application/octet-stream',
    status: 'done',
    marker: token.value,
  };
}

/** Turns a message back into the chips and the text of a draft. */
export function draftFromMarkerText(message: string): { tokens: ComposerToken[]; text: string } {
  const parts = tokenizeMarkers(message);
  return {
    tokens: parts.filter(({ type }) => type !== 'text').map(toChip),
    text: parts
      .filter(({ type }) => type === 'text')
      .map(({ value }) => value)
      .join('')
      .trim(),
  };
}
