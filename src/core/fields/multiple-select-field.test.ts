import * as fc from 'fast-check';

import { Colors } from './colors';
import { MultipleSelectFieldCore } from './multiple-select-field';

const withChoices = (names: string[]) => {
  const choices = names.map((name, index) => ({ id: `cho${index}`, name, color: Colors.Blue }));
  return Object.assign(new MultipleSelectFieldCore(), { name: 'Tags', options: { choices } });
};

test('a cell reads back what it writes, whatever quotes, commas and line breaks its names hold', () => {
  // The number in front only keeps names apart that could not be told apart in a list.
  const names = fc
    .array(fc.string({ unit: fc.constantFrom('a', ' ', '"', ',', '\n') }), { minLength: 1, maxLength: 6 })
    .map((texts) => texts.map((text, index) => `${index}${text}`.trim()));
  const cells = names.chain((all) => fc.tuple(fc.constant(all), fc.shuffledSubarray(all, { minLength: 1 })));
  fc.assert(
    fc.property(cells, ([all, cell]) => {
      const field = withChoices(all);
      expect(field.convertStringToCellValue(field.cellValue2String(cell))).toEqual(cell);
      expect(field.repair(cell)).toEqual(cell);
      expect(field.validateCellValue(cell).data).toEqual(cell);
    }),
  );
});

test.each([
  ['27" monitor, cable', ['27" monitor', 'cable'], ['27" monitor', 'cable']],
  ['"27", black", cable', ['27", black', 'cable'], ['27", black', 'cable']],
  ['"a, b', ['"a', 'b'], ['"a', 'b']],
  ['"a"\r\n"b, c"', ['a', 'b, c'], ['b, c']],
  ['', ['a'], null],
])('%j, where the choices are %j, reads as %j', (text, choices, names) => {
  expect(withChoices(choices).convertStringToCellValue(text)).toEqual(names);
});

test('new names are read only when they are allowed', () => {
  const field = withChoices(['a']);
  expect(field.convertStringToCellValue('a, "b, c",, "d"')).toEqual(['a']);
  expect(field.convertStringToCellValue('a, "b, c",, "d"', true)).toEqual(['a', 'b, c', '', '"d"']);
});

test.each([
  [null, null],
  [['b', 5], null],
  [5, ['5']],
  ['b, c', ['b, c']],
  [true, null],
  [{ id: 'usrAda', title: 'a' }, null],
])('a field that becomes one of choices makes %j to %j', (value, names) => {
  expect(withChoices(['a', '5', 'b, c']).repair(value)).toEqual(names);
});

test('blanks around the name of a choice lose no cells', () => {
  const field = withChoices(['Done ', 'Open']);
  expect([field.repair(['Done ', 'Done']), field.convertStringToCellValue('Open, Done')]).toEqual([
    ['Done ', 'Done '],
    ['Open', 'Done '],
  ]);
  expect(field.validateCellValue(['Done ', 'Open ']).data).toEqual(['Done ', 'Open']);
});

test('the cells hold lists, even if the record of the field does not say so', () => {
  const field = withChoices(['a, b']);
  Object.assign(field, { isMultipleCellValue: null });
  expect([field.cellValue2String(['a, b']), field.validateCellValue(['a, b']).success]).toEqual(['"a, b"', true]);
  expect({ ...field }.isMultipleCellValue).toBe(true);
});

test('a long list of names is read at once', () => {
  const names = Array.from({ length: 50_000 }, (_, at) => `"${at}`);
  expect(withChoices(['a']).convertStringToCellValue(names.join(), true)).toEqual(names);
});

test('names outside the current choices are refused', () => {
  const field = withChoices(['a', 'b']);
  field.options.choices[1].name = 'c';
  expect(field.validateCellValue(['a', 'c']).success).toBe(true);
  expect(field.validateCellValue(['a', 'b']).error?.issues[0].message).toBe('a,b is not one of the choice names');
});
