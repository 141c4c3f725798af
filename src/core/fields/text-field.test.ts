import * as fc from 'fast-check';

import { LongTextFieldCore } from './long-text-field';
import { SingleLineTextFieldCore } from './single-line-text-field';

const [line, long] = [new SingleLineTextFieldCore(), new LongTextFieldCore()];

test.each([
  [' a\tb\r\nc ', 'a b  c', 'a\tb\r\nc'],
  [' \n ', null, ''],
  [0, '0', '0'],
  [false, 'false', 'false'],
  [['a ', null, 1], 'a, , 1', 'a, , 1'],
  [{ title: 'a' }, null, null],
  [null, null, null],
])('%j becomes the line %j and the long text %j', (value, lineText, longText) => {
  expect([line.repair(value), long.repair(value)]).toEqual([lineText, longText]);
});

test('the text of a cell can be read again', () => {
  fc.assert(
    fc.property(fc.string({ unit: 'grapheme' }), fc.constantFrom(line, long), (text, field) => {
      const value = field.convertStringToCellValue(text);
      expect(field.convertStringToCellValue(field.cellValue2String(value))).toBe(value || null);
      expect(field.validateCellValue(value).data).toBe(value || null);
    }),
  );
});
