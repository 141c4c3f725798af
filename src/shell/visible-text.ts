/** The flags of England, Scotland and Wales. They name their country in letters that nobody sees. */
const FLAGS = ['gbeng', 'gbsct', 'gbwls'].map(
  (code) => `🏴${[...code, '\u007f'].map((letter) => String.fromCodePoint(0xe0000 + letter.codePointAt(0)!)).join('')}`,
);

/**
 * Invisible characters that belong to the letters beside them: they join the parts of an emoji or separate Persian letters, or
 * choose the colours of an emoji.
 */
const BOUND = '(?<=[^\\s\\u200c\\u200d\\ufe0e\\ufe0f])(?:\\ufe0f?\\u200d(?=\\S)|\\u200c(?=\\S)|[\\ufe0e\\ufe0f])';

/**
 * Invisible characters that change the form of the letter before them: at the end of a word in Malayalam, in Mongolian, and in
 * Chinese characters, which names often contain.
 */
const FORMS =
  '(?<=\\u0d4d)\\u200d|(?<=[\\u1820-\\u18aa])[\\u180b-\\u180f]|' +
  '(?<=[\\u3400-\\u9fff\\u{20000}-\\u{3ffff}])[\\ufe00-\\ufe02\\u{e0100}-\\u{e01ef}]';

const UNSEEN =
  '[\\0-\\x08\\x0b-\\x1f\\x7f-\\x9f\\xad\\u034f\\u061c\\u115f\\u1160\\u17b4\\u17b5\\u180b-\\u180f\\u200b-\\u200f\\u202a-\\u202e' +
  '\\u2060-\\u206f\\u3164\\ufe00-\\ufe0f\\ufeff\\uffa0\\ufff0-\\ufffb\\u{1bca0}-\\u{1bca3}\\u{1d173}-\\u{1d17a}\\u{e0000}-\\u{e0fff}]';

/** A blank, or the Braille character without any dots, which looks like one. */
const BLANK = '(?:[^\\S\\n]|\\u2800)';
const MANY_BLANKS = new RegExp(`${BLANK}{17,}`, 'g');
const EMPTY_LINES = new RegExp(`\\n(?:${BLANK}*\\n){2,}`, 'g');

const PATTERN = new RegExp(`(${FLAGS.join('|')}|${BOUND}|${FORMS})|${UNSEEN}`, 'gu');

/** Among them are the soft line break of a slide and the page break of a PDF. */
const LINE_BREAK = /\r\n?|[\v\f\u0085\u2028\u2029]/g;

/** Removes the characters that nobody sees. Everything else stays as it is, such as the blanks in the code of a program. */
export const withoutUnseen = (text: string): string => text.replace(LINE_BREAK, '\n').replace(PATTERN, '$1');

/**
 * Removes everything from a foreign text that a reader would not notice, because they may send the text on as their own. This
 * includes invisible characters, and also long rows of blanks or empty lines, which would push the rest out of sight.
 */
export const visibleText = (text: string): string =>
  withoutUnseen(text).replace(MANY_BLANKS, ' ').replace(EMPTY_LINES, '\n\n');
