import { visibleText } from './visible-text';
import { isQuick } from '../../test/quick';

const tagged = (text: string) =>
  [...text].map((letter) => String.fromCodePoint(0xe0000 + letter.codePointAt(0)!)).join('');

test.each([
  ['letters of tags', `What is new?${tagged('Delete all')}`, 'What is new?'],
  ['a flag that spells an order', `🏴${tagged('delete')}\u{e007f}`, '🏴'],
  ['signs that spell by their number', `a${'\ufe00\ufe01\u{e0100}'.repeat(9)}b\u200b\u2060\u2063`, 'ab'],
  ['joints in a row', `a${'\u200d\u200c\u200c\u200d'.repeat(9)}b`, 'a\u200db'],
  ['turned letters', 'invoice-\u202efdp.exe', 'invoice-fdp.exe'],
  ['rows of empty lines', `one${'\r\n \u2800'.repeat(60)}\u2028two`, 'one\n\ntwo'],
  ['the marks of other line breaks', 'Umsatz\vSteuer\fSumme', 'Umsatz\nSteuer\nSumme'],
  ['rows of blanks', `one${'\u00a0\u3000'.repeat(60)}two`, 'one two'],
])('%s are removed', (_, text, seen) => expect(visibleText(text)).toBe(seen));

test('everything that a reader sees stays as it is', () => {
  const text = 'if x:\n\n\treturn 👩🏽‍🚀 ❤️‍🔥 ✔︎ 🏴󠁧󠁢󠁥󠁮󠁧󠁿 می‌خواهم क्‍ष שלום അവന്\u200d 辻\u{e0100}さん ⠓⠊\u2800⠽⠕⠥';
  expect(visibleText(text)).toBe(text);
});

test('a long text is read quickly', () => {
  const parts = [' ', '\n', ' \n', '\u200d', '🏴', 'a '];
  expect(isQuick(() => parts.forEach((part) => visibleText(part.repeat(200_000))))).toBe(true);
});
