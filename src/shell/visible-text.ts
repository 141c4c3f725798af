/** Small flags, which spell their country in letters that nobody sees. */
const FLAGS = ['gbeng', 'gbsct', 'gbwls'].map(
  (code) => `🏴${[...code, '\u007f'].map((letter) => String.fromCodePoint(0xe0000 + letter.codePointAt(0)!)).join('')}`,
);

/** What belongs to the letters around it: it joins the parts of an emoji or parts Persian ones, or asks for the emoji's colours. */
const BOUND = '(?<=[^\\s\\u200c\\u200d\\ufe0e\\ufe0f])(?:\\ufe0f?\\u200d(?=\\S)|\\u200c(?=\\S)|[\\ufe0e\\ufe0f])';

const UNSEEN =
  '[\\0-\\x08\\x0b-\\x1f\\x7f-\\x9f\\xad\\u034f\\u061c\\u115f\\u1160\\u17b4\\u17b5\\u180b-\\u180f\\u200b-\\u200f\\u202a-\\u202e' +
  '\\u2060-\\u206f\\u2800\\u3164\\ufe00-\\ufe0f\\ufeff\\uffa0\\ufff0-\\ufffb\\u{1bca0}-\\u{1bca3}\\u{1d173}-\\u{1d17a}\\u{e0000}-\\u{e0fff}]';

const PATTERN = new RegExp(`(${FLAGS.join('|')}|${BOUND})|${UNSEEN}`, 'gu');

/**
 * A text from outside with nothing in it that a reader does not see, who may be about to send it on as their own: no invisible
 * characters, and no blanks or empty lines that push the rest out of sight.
 */
export const visibleText = (text: string): string =>
  text
    .replace(/\r\n?|[\u0085\u2028\u2029]/g, '\n')
    .replace(PATTERN, '$1')
    .replace(/[^\S\n]{17,}/g, ' ')
    .replace(/\n(?:[^\S\n]*\n){2,}/g, '\n\n');
