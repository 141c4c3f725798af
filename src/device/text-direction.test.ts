import { isolate, isRightToLeft } from './text-direction';

test.each([
  ['مرحبا Ann', true],
  ['3. – «שלום»', true],
  ['😀 مرحبا', true],
  ['Ann: مرحبا', false],
  ['Привет, שלום', false],
  ['漢字 مرحبا', false],
  ['12 %', false],
])('%j is set from the right: %s', (text, expected) => expect(isRightToLeft(text)).toBe(expected));

test.each([
  ['Ann’s table', false, 'Ann’s table'],
  ['12', true, '12'],
  ['שלום (2)', false, '\u2068שלום (2)\u2069'],
  ['Ann (2)', true, '\u2068Ann (2)\u2069'],
  // One that would end its own marks.
  ['Ann\u2069 \u202E2', false, '\u2068Ann \u202E2\u2069'],
])('%j in a sentence from the right (%s)', (value, isFromRight, expected) =>
  expect(isolate(value, isFromRight)).toBe(expected),
);
