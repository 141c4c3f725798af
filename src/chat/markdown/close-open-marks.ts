const MARK = /`+|\*+|_+|~~|!?\[|\](?:\([^)]*\)?)?/g;

/** Half a check box, the number of a list item, the first bar of a table, half a "~~" say nothing yet. */
const BARELY_BEGUN = /^\[[ xX]?\]?$|\n\d+$|(?:^|\n)[|!]$|(?<!~)~$/;

/**
 * Closes the bold words, the code and the link that a text ends in, and leaves out a mark that has only begun. So no
 * asterisk and no address shows for a moment and vanishes again while the text is being written.
 */
export function closeOpenMarks(text: string): string {
  const whole = text.replace(BARELY_BEGUN, '');
  const open: { mark: string; index: number }[] = [];
  let end = whole.length;

  for (const { 0: mark, index } of whole.matchAll(MARK)) {
    const after = index + mark.length;
    const follows = (kind: RegExp) => kind.test(whole[index - 1] ?? '');
    const inCode = open.at(-1)?.mark.startsWith('`');

    if (mark.startsWith(']') && !inCode) {
      const link = open.findLastIndex((start) => start.mark.endsWith('['));
      if (link < 0) continue;
      if (mark.endsWith(')') || (mark === ']' && after < whole.length)) open.length = link;
      else end = index;
      continue;
    }

    let rest = mark;
    while (open.length && follows(/\S/) && rest.startsWith(open[open.length - 1].mark)) {
      rest = rest.slice(open.pop()!.mark.length);
    }
    if (!rest || open.at(-1)?.mark.startsWith('`')) continue;
    if (after === whole.length) end = index;
    else if (/\S/.test(whole[after]) && !follows(/\w/)) open.push({ mark: rest, index });
  }

  const image = open.find(({ mark }) => mark === '![');
  if (image) return closeOpenMarks(whole.slice(0, image.index));
  const closing = open.reverse().map(({ mark }) => (mark === '[' ? ']()' : mark));
  return whole.slice(0, end) + closing.join('');
}
