import { type MarkerToken, tokenizeMarkers } from './tokenize-markers';

export type MarkerFlowItem = { kind: 'text'; text: string } | { kind: 'break' } | { kind: 'chip'; token: MarkerToken };

const lines = (text: string): MarkerFlowItem[] =>
  text
    .split('\n')
    .flatMap((line, index) => [
      ...(index ? [{ kind: 'break' as const }] : []),
      ...(line ? [{ kind: 'text' as const, text: line }] : []),
    ]);

/** A message as it is drawn: text, line breaks and chips in line. */
export function flowOf(text: string): MarkerFlowItem[] {
  const items = tokenizeMarkers(text).flatMap((token): MarkerFlowItem[] =>
    token.type === 'text' ? lines(token.value) : [{ kind: 'chip', token }],
  );
  return items.slice(0, items.findLastIndex(({ kind }) => kind !== 'break') + 1);
}
