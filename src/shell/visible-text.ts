/** Small flags, which spell their country in letters that nobody sees. */
const FLAGS = ['gbeng', 'gbsct', 'gbwls'].map(
  (code) => `🏴${[...code, '\u007f'].map((letter) => String.fromCodePoint(0xe0000 + letter.codePointAt(0)!)).join('')}`,
);

/** What belongs to the letters around it: it joins the parts of an emoji or parts Persian ones, or asks for the emoji's colours. */
const BOUND = '(?<=[^\\s\\u200c\\u200d\\ufe0e\\ufe0f])(?:\\ufe0f?\\u200d(?=\\S)|\\u200c(?=\\S)|[\\ufe0e\\ufe0f])';

/** What gives a letter another form: at the end of a Malayalam word, and in Mongolian and in Chinese characters, such as names. */
const FORMS =
  '(?<=\\u0d4d)\\u200d|(?<=[\\u1820-\\u18aa])[\\u180b-\\u180f]|' +
  '(?<=[\\u3400-\\u9fff\\u{20000}-\\u{3ffff}])[\\ufe00-\\ufe02\\u{e0100}-\\u{e01ef}]';

const UNSEEN =
  '[\\0-\\x08\\x0b-\\x1f\\x7f-\\x9f\\xad\\u034f\\u061c\\u115f\\u1160\\u17b4\\u17b5\\u180b-\\u180f\\u200b-\\u200f\\u202a-\\u202e' +
  '\\u2060-\\u206f\\u3164\\ufe00-\\ufe0f\\ufeff\\uffa0\\ufff0-\\ufffb\\u{1bca0}-\\u{1bca3}\\u{1d173}-\\u{1d17a}\\u{e0000}-\\u{e0fff}]';

/** Also the empty sign of Braille. */
const BLANK = '(?:[^\\S\\n]|\\u2800)';
const MANY_BLANKS = new RegExp(`${BLANK}{17,}`, 'g');
const EMPTY_LINES = new RegExp(`\\n(?:${BLANK}*\\n){2,}`, 'g');

const PATTERN = new RegExp(`(${FLAGS.join('|')}|${BOUND}|${FORMS})|${UNSEEN}`, 'gu');

/** A text without the characters that nobody sees. All else stays as it is, such as the blanks of a program. */
export const withoutUnseen = (text: string): string =>
  text.replace(/\r\n?|[\u0085\u2028\u2029]/g, '\n').replace(PATTERN, '$1');

/**
 * A text from outside with nothing in it that a reader does not see, who may be about to send it on as their own: no invisible
 * characters, and no blanks or empty lines that push the rest out of sight.
 */
export const visibleText = (text: string): string =>
  withoutUnseen(text).replace(MANY_BLANKS, ' ').replace(EMPTY_LINES, '\n\n');
