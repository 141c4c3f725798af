import { getUniqName } from './unique-name';

test.each([
  ['Table', [], 'Table'],
  ['Table', ['Table', 'Table 2'], 'Table 3'],
  ['Sprint-4', ['Sprint-4', 'Sprint- 4'], 'Sprint- 5'],
  ['Q3', ['Q3'], 'Q3 2'],
  ['Year 0x10', ['Year 0x10'], 'Year 0x10 2'],
  ['1e3', ['1e3'], '1e3 2'],
  ['Export 20240115103000000', ['Export 20240115103000000'], 'Export 20240115103000000 2'],
  ['No 9007199254740991', ['No 9007199254740991', 'No 9007199254740992'], 'No 9007199254740993'],
])('%s, with %j taken, becomes %s', (name, taken, expected) => {
  expect(getUniqName(name, taken)).toBe(expected);
});
