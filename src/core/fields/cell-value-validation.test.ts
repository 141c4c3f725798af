import { CellValueType } from './cell-value-type';
import { validateCellValue, validateDateFieldValueLoose } from './cell-value-validation';
import { FieldType } from './field-type';

const file = { id: 'actA', name: 'a.png', path: 'a', token: 't', size: 1, mimetype: 'image/png' };

test.each<[FieldType, unknown[], unknown[]]>([
  [FieldType.SingleSelect, ['a', ['a', 'b'], null], [1, [], ['a', null]]],
  [FieldType.Number, [5, [5, 6], null], ['5', []]],
  [FieldType.Rating, [3], [2.5]],
  [FieldType.Attachment, [[file], null], [file, []]],
  [FieldType.Date, ['2024-03-05T14:30:00Z', ['2024-03-05T14:30:00.000+01:00']], ['2024-03-05']],
  [FieldType.Checkbox, [true, [true], null], [false, [false]]],
  [FieldType.Link, [{ id: 'recA' }, [{ id: 'recA', title: 'A' }]], [{ id: 'fldA' }]],
  [FieldType.User, [{ id: 'usrA', title: 'A' }], [{ id: 'usrA' }]],
  [FieldType.Formula, [true, [true, false]], ['true']],
  [FieldType.Button, [{ count: 1 }], [{ count: 0.5 }]],
])('cells of a %s field', (type, good, bad) => {
  const passes = (value: unknown) => validateCellValue({ type, cellValueType: CellValueType.Boolean }, value).success;
  expect(good.filter((value) => !passes(value))).toEqual([]);
  expect(bad.filter(passes)).toEqual([]);
});

test('read loosely, any text is a date', () => {
  const passes = (value: unknown, isMultiple: boolean) => validateDateFieldValueLoose(value, isMultiple).success;
  expect([passes('soon', false), passes(['soon'], true), passes(null, true)]).toEqual([true, true, true]);
  expect([passes(['soon'], false), passes('soon', true), passes([], true)]).toEqual([false, false, false]);
});
