import * as fc from 'fast-check';

import { parseClipboardText, stringifyClipboardText } from './clipboard-text';

test.each([
  ['an inch mark', '27" screen\t1\n', [['27" screen', '1']]],
  [
    'a cell over two lines',
    '"a ""b""\nc"\td\n\t',
    [
      ['a "b"\nc', 'd'],
      ['', ''],
    ],
  ],
  ['quotes that the user wrote', '"x"\t"y" z', [['"x"', '"y" z']]],
  ['a quote that never closes', 'a\n"b\tc\n""\n', [['a'], ['"b\tc\n"']]],
  ['CR LF rows with a lone LF and a lone CR', '"a\nb"\r\nc\rd\t\r\n\r\n', [['"a\nb"'], ['c\rd', '']]],
])('reads %s', (_, text, rows) => {
  expect(parseClipboardText(text)).toEqual(rows);
});

test('copied rows are pasted as they were, apart from the kind of their line breaks', () => {
  const character = fc.constantFrom('a', ' ', '"', '\t', '\n', '\r');
  const cell = fc.string({ unit: character, maxLength: 6 });
  const rows = fc.array(fc.array(cell, { minLength: 1, maxLength: 3 }), { minLength: 1, maxLength: 3 });
  const withOneLineBreak = (table: string[][]) => table.map((row) => row.map((text) => text.replace(/[\r\n]+/g, '\n')));
  fc.assert(
    fc.property(rows, (table) => {
      expect(withOneLineBreak(parseClipboardText(stringifyClipboardText(table)))).toEqual(withOneLineBreak(table));
    }),
    { numRuns: 2000 },
  );
});
