import { Colors } from './colors';
import { SingleSelectFieldCore } from './single-select-field';

const choices = ['a', 'b, c', 'two words'].map((name, index) => ({ id: `cho${index}`, name, color: Colors.Blue }));
const field = Object.assign(new SingleSelectFieldCore(), { options: { choices } });
const lookup = Object.assign(new SingleSelectFieldCore(), { options: { choices }, isLookup: true });

test.each([
  [' a ', 'a', 'a'],
  ['b, c', 'b, c', 'b, c'],
  ['two\nwords', 'two words', 'two words'],
  ['new', null, 'new'],
  [' ', null, ''],
  ['', null, null],
])('%j reads as %j, and as %j when new names are allowed', (text, name, newName) => {
  expect([field.convertStringToCellValue(text), field.convertStringToCellValue(text, true)]).toEqual([name, newName]);
  expect(lookup.convertStringToCellValue(text, true)).toBeNull();
});

test('a choice may hold a line break', () => {
  const broken = Object.assign(new SingleSelectFieldCore(), {
    options: { choices: [{ ...choices[0], name: 'a\nb' }] },
  });
  expect([broken.repair('a\nb'), broken.convertStringToCellValue('a\nb')]).toEqual(['a\nb', 'a\nb']);
});

test('blanks around the name of a choice lose no cells', () => {
  const done = Object.assign(new SingleSelectFieldCore(), { options: { choices: [{ ...choices[0], name: 'Done ' }] } });
  expect([done.repair('Done '), done.convertStringToCellValue('Done', true)]).toEqual(['Done ', 'Done ']);
});

test('a single select keeps the first text of a list, if that is a choice', () => {
  expect([[5, 'a', 'b, c'], ['new', 'a'], [5], 5, null].map((value) => field.repair(value))).toEqual([
    'a',
    null,
    null,
    null,
    null,
  ]);
});

test('one of the choices is accepted, and nothing else', () => {
  expect(['a', null, 'new', 5, ['a']].map((value) => field.validateCellValue(value).success)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test('a field without choices refuses every name, and says why', () => {
  const bare = Object.assign(new SingleSelectFieldCore(), { options: {} });
  expect(bare.repair('a')).toBeNull();
  expect(bare.validateCellValue('a').error?.issues[0].message).toBe('a is not one of the choice names');
});
