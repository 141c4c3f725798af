import { CJK_PREFIX } from '@/api/chat/markers/parse-inline-markers';

function commonStart(one: string, other: string): number {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length++;
  return length;
}

/**
 * The position of an "@" that was just typed and asks for the mention sheet. Within a word, as in a mail address, it asks for
 * none.
 */
export function mentionTriggerIndex(before: string, after: string): number | undefined {
  if (after.length !== before.length + 1) return undefined;
  const index = commonStart(before, after);
  if (after[index] !== '@' || after.slice(index + 1) !== before.slice(index)) return undefined;
  const previous = after[index - 1];
  return !previous || /\s/.test(previous) || CJK_PREFIX.test(previous) ? index : undefined;
}

export const withoutMentionChar = (text: string, index: number): string =>
  text[index] === '@' ? text.slice(0, index) + text.slice(index + 1) : text;
