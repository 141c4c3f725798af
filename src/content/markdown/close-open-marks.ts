/** An address may have brackets of its own. The group is the one behind it. */
const MARK = /\\[*_~![\]]|`+|\*+|_+|~~|!?\[|\](?:\((?:[^()]|\([^)]*(?:\)|$))*(\))?)?/g;

/**
 * Marks that have only begun at the end of the text: half a check box, the number of a list item, the first bar of a table,
 * half a "~~" or a "\[".
 */
const BARELY_BEGUN = /^\[[ xX]?\]?$|\n\d+$|(?:^|\n)[|!]$|(?<!~)~$|\\$/;

/**
 * Closes the bold words, the code and the link that a text ends in, and leaves out a mark that has only begun. So no
 * asterisk and no address shows for a moment and vanishes again while the text is being written.
 */
export const closeOpenMarks = (begun: string) => closeMarks(begun.replace(BARELY_BEGUN, ''), false);

/**
 * `isCut` says that more text follows behind this one. A "]" at its end is then a letter, and not the first half of a link's
 * "](".
 */
function closeMarks(text: string, isCut: boolean): string {
  /**
   * The marks that wait for their end. `link` is the index of the innermost "[" up to there, so that thousands of "]" need
   * not search for it.
   */
  const open: { mark: string; index: number; link: number }[] = [];
  const innermost = () => open.at(-1)?.mark ?? '';
  const innermostLink = () => open.at(-1)?.link ?? -1;
  let end = text.length;

  for (const { 0: mark, 1: addressEnd, index } of text.matchAll(MARK)) {
    const before = text[index - 1] ?? ' ';
    const after = text[index + mark.length];

    if (innermost().startsWith('`')) {
      if (mark === innermost()) open.pop();
      continue;
    }
    // Escaped, as in "\[x\]", it is a letter like any other.
    if (mark.startsWith('\\')) continue;
    if (mark.startsWith(']')) {
      const link = innermostLink();
      const complete = mark === ']' ? isCut || after !== undefined : addressEnd !== undefined;
      if (link >= 0 && complete) open.length = link;
      else if (link >= 0) end = index;
      continue;
    }
    // Three asterisks may close what one and two have opened.
    let rest = mark;
    while (open.length && before.trim() && rest.startsWith(innermost())) rest = rest.slice(open.pop()!.mark.length);
    if (rest && after === undefined) end = index;
    else if (rest && after.trim() && !/\w/.test(before)) {
      open.push({ mark: rest, index, link: rest.endsWith('[') ? open.length : innermostLink() });
    }
  }

  // An image has nothing to show before its address is whole.
  const image = open.find(({ mark }) => mark === '![');
  if (image) return closeMarks(text.slice(0, image.index), true);
  const closing = open.reverse().map(({ mark }) => (mark === '[' ? ']()' : mark));
  return text.slice(0, end) + closing.join('');
}
