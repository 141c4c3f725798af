/**
 * What a text field has, as far as the app can know: the text that it told last, or one of those that the app has made of that
 * since. Android drops a text that comes while a letter is on its way.
 */
export type FieldText = string[];

const BREAK = '\n\n';

/** The one change that turns a text into another: the letters from `start` to `end` have given way to others. */
function changeBetween(before: string, after: string) {
  const most = Math.min(before.length, after.length);
  let start = 0;
  while (start < most && before[start] === after[start]) start++;
  let rest = 0;
  while (rest < most - start && before.at(-1 - rest) === after.at(-1 - rest)) rest++;
  return { start, end: before.length - rest, words: after.slice(start, after.length - rest) };
}

function sizeOfChange(before: string, after: string) {
  const { start, end, words } = changeBetween(before, after);
  return end - start + words.length;
}

/** Whether two texts meet within a word. */
const goesOn = (first: string, second: string) => /[\p{L}\p{N}]$/u.test(first) && /^[\p{L}\p{N}]/u.test(second);

/** Does to a text what the app has done to another, from which the user has made it. Tells how far that moves the caret. */
function changeAgain(typed: string, before: string, after: string, isLine: boolean) {
  const typing = changeBetween(before, typed);
  const { start, end, words } = changeBetween(before, after);
  const removed = before.slice(start, end);
  const put = (place: number, added: string, shift = 0) => ({
    text: typed.slice(0, place) + added + typed.slice(place + removed.length),
    shift,
  });
  // In a single line, the user goes on behind what comes at their caret.
  if (isLine && typing.start === end && !removed) return put(start, words, words.length);
  // Whoever goes on with words that the app takes away has made them their own.
  if (typing.end < start || (typing.end === start && !goesOn(typing.words, removed))) {
    const added = typing.end === start && typing.words && /^\S/.test(words) ? BREAK + words : words;
    return put(start + typed.length - before.length, added);
  }
  if (typing.start > end || (typing.start === end && !goesOn(removed, typing.words)))
    return put(start, words, words.length - removed.length);
  return { text: typed, shift: 0 };
}

/** The app wants another text in a field. */
export function giveText(field: FieldText, text: string): void {
  if (field.at(-1) !== text) field.push(text);
}

/** Where no letter can be on its way, the field has what it was given last. */
export const settleText = (field: FieldText) => void field.splice(0, field.length - 1);

/** A field tells how far its selection goes. It can't have a shorter text. */
export function noteSelection(field: FieldText, end: number): void {
  while (field.length > 1 && field[0].length < end) field.shift();
}

/**
 * Takes what a field tells after the user has typed there. Gives the same with all that the app has changed since the text in
 * which they typed, and how far that moves the caret.
 */
export function takeTyped(field: FieldText, typed: string, isLine = false): { text: string; shift: number } {
  // Nearly always, the app has changed nothing since. To compare long texts with each letter would take its time.
  if (field.length === 1) {
    field[0] = typed;
    return { text: typed, shift: 0 };
  }
  // The field tells nothing when it has the same text as before.
  const sizes = field.map((text) => sizeOfChange(text, typed) || Infinity);
  const [before, ...changed] = field.splice(0).slice(sizes.lastIndexOf(Math.min(...sizes)));
  field.push(typed);
  let now = { text: typed, shift: 0 };
  let last = before;
  for (const next of changed) {
    const { text, shift } = changeAgain(now.text, last, next, isLine);
    now = { text, shift: now.shift + shift };
    last = next;
    field.push(text);
  }
  return now;
}
