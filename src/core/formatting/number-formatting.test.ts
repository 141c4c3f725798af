import * as fc from 'fast-check';

import {
  formatNumberToString,
  type INumberFormatting,
  NumberFormattingType,
  parseStringToNumber,
} from './number-formatting';

const { Decimal, Percent, Currency } = NumberFormattingType;
const decimal = (precision: number): INumberFormatting => ({ type: Decimal, precision });
const percent = (precision: number): INumberFormatting => ({ type: Percent, precision });
const currency = (symbol: string): INumberFormatting => ({ type: Currency, precision: 2, symbol });

test.each([
  [1234567.891, decimal(2), '1234567.89'],
  [-0.001, decimal(2), '0.00'],
  [0.285, percent(1), '28.5%'],
  [0.285, percent(0), '29%'],
  [-1234567.5, currency('$'), '-$1,234,567.50'],
  [1234.56789, { ...currency('$'), precision: 5 }, '$1,234.56789'],
  [999, currency('R$ '), 'R$ 999.00'],
  [null, decimal(2), ''],
])('%s is written by %j as %s', (value, formatting, text) => {
  expect(formatNumberToString(value, formatting)).toBe(text);
});

test.each([
  ['1,234,567.5', 1234567.5],
  ['$1,234', 1234],
  ['-$ 5', -5],
  ['€-5', -5],
  ['−5', -5],
  ['12 kg', 12],
  ['.5', 0.5],
  ['+5.', 5],
  ['1.5e3', 1500],
  ['25 %', 0.25],
  ['1e999', null],
  ['1,5', null],
  ['3 of 4', null],
  ['2024-03-05', null],
  ['(5)', null],
  ['1.2.3', null],
  ['-', null],
])('the number in "%s" is %s', (text, value) => {
  expect(parseStringToNumber(text)).toBe(value);
});

test('a text without a percent sign is still a percentage where percentages are shown', () => {
  expect(parseStringToNumber('7', percent(0))).toBe(0.07);
});

test('a number reads back from what it shows', () => {
  const formattings = fc.oneof(
    fc.integer({ min: 0, max: 6 }).map(decimal),
    fc.integer({ min: 0, max: 6 }).map(percent),
    fc.string({ maxLength: 4 }).map(currency),
  );
  fc.assert(
    fc.property(fc.integer({ min: -1e9, max: 1e9 }), formattings, (digits, formatting) => {
      const decimals = formatting.precision + (formatting.type === Percent ? 2 : 0);
      const value = Number(`${digits}e-${decimals}`);
      expect(parseStringToNumber(formatNumberToString(value, formatting), formatting)).toBe(value);
    }),
    { numRuns: 2000 },
  );
});
