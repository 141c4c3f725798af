import { CellValueType } from '@/core/fields/cell-value-type';
import { FieldType } from '@/core/fields/field-type';

import { getValidStatisticFunc } from './statistics';

const { String, Number, Boolean } = CellValueType;

test.each([
  [
    FieldType.Rating,
    Number,
    false,
    'sum average min max count empty filled unique percentEmpty percentFilled percentUnique',
  ],
  [FieldType.Checkbox, Boolean, false, 'count checked unChecked percentChecked percentUnChecked'],
  [FieldType.Attachment, String, true, 'count empty filled percentEmpty percentFilled totalAttachmentSize'],
  [FieldType.Link, String, false, 'count empty filled percentEmpty percentFilled'],
  [FieldType.User, String, false, 'count empty filled unique percentEmpty percentFilled percentUnique'],
  [FieldType.User, String, true, 'count empty filled percentEmpty percentFilled'],
])('a %s column of %s values (several: %s)', (type, cellValueType, isMultipleCellValue, expected) => {
  expect(getValidStatisticFunc({ type, cellValueType, isMultipleCellValue }).join(' ')).toBe(expected);
});
