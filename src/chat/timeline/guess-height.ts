import type { ChatTurn } from '@/chat-core/messages/turns';

/** So many of the last turns may be on the first screen. */
const LOOKED_AT = 2;
/** What a turn has beside its text, in pixels. */
const FRAME = 200;
/** What stands between two paragraphs, list items or rows of a table. */
const GAP = 10;
const LINE_HEIGHT = 24;
/** On a phone, in letters. */
const LINE_LENGTH = 45;

const heightOf = (text: string) =>
  text
    .split('\n')
    .filter(Boolean)
    .reduce((sum, { length }) => sum + GAP + Math.ceil(length / LINE_LENGTH) * LINE_HEIGHT, 0);

/**
 * About how high the last turns are, in pixels, by the length of their texts. With a guess too low, the first screen would be
 * drawn several times over.
 */
export function guessHeight(turns: ChatTurn[]): number {
  const last = turns.slice(-LOOKED_AT);
  const parts = last.flatMap(({ messages }) => messages.flatMap((message) => message.parts));
  return FRAME + parts.reduce((sum, part) => sum + (part.type === 'text' ? heightOf(part.text) : 0), 0) / last.length;
}
