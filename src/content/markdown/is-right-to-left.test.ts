import { isRightToLeft } from './is-right-to-left';

test.each([
  ['مرحبا Ann', true],
  ['3. – «שלום»', true],
  ['😀 مرحبا', true],
  ['Ann: مرحبا', false],
  ['Привет, שלום', false],
  ['漢字 مرحبا', false],
  ['12 %', false],
])('%j', (text, expected) => expect(isRightToLeft(text)).toBe(expected));
