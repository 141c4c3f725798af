import { AutoNumberFieldCore } from './auto-number-field';
import { CellValueType } from './cell-value-type';

test('an auto number is whole and written without formatting', () => {
  const field = Object.assign(new AutoNumberFieldCore(), { cellValueType: CellValueType.Number });
  expect([1, 1.5, null].map((value) => field.validateCellValue(value).success)).toEqual([true, false, true]);
  expect([field.cellValue2String(12), field.cellValue2String(null)]).toEqual(['12', '']);
});
