import { CheckboxFieldCore } from './checkbox-field';

const field = new CheckboxFieldCore();
const several = Object.assign(new CheckboxFieldCore(), { isMultipleCellValue: true });

test.each([
  ['TRUE', true],
  ['False', null],
  ['x', true],
  ['1', true],
  ['0', null],
  ['0.00', null],
  [' ', null],
  ['', null],
])('the text %j gives %j', (text, value) => {
  expect([field.convertStringToCellValue(text), field.repair(text)]).toEqual([value, value]);
});

test.each([
  [1, true],
  [[], true],
  [0, null],
  [NaN, null],
  [null, null],
])('%j is repaired to %j', (value, repaired) => {
  expect(field.repair(value)).toBe(repaired);
});

test('an unticked box is an empty cell', () => {
  expect([true, false, null].map((value) => field.validateCellValue(value).data)).toEqual([true, null, null]);
  expect([[true], [true, false], [], null].map((value) => several.validateCellValue(value).success)).toEqual([
    true,
    false,
    false,
    true,
  ]);
});

test('the text of a cell is "false" for false, and that of an item is empty', () => {
  expect([field.cellValue2String(false), field.item2String(false), field.item2String(true)]).toEqual([
    'false',
    '',
    'true',
  ]);
  expect(several.cellValue2String([true, false])).toBe('true, false');
});
