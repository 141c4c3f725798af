import { AttachmentFieldCore } from './attachment-field';

const field = new AttachmentFieldCore();
const files = [
  { name: 'a.png', token: 't1' },
  { name: 'b.pdf', token: 't2' },
];

test('the text of a cell names each file with its token, and no search finds it', () => {
  expect(field.cellValue2String(files)).toBe('a.png (t1),b.pdf (t2)');
  expect(field.matchSearch(files, 'a.png')).toBe(false);
});

test.each([
  ['files by name and token', files, true],
  ['an empty cell', null, true],
  ['an empty list', [], false],
  ['a file outside a list', files[0], false],
  ['a file without its token', [{ name: 'a.png' }], false],
])('%s: accepted %s', (_title, value, isAccepted) => {
  expect(field.validateCellValue(value).success).toBe(isAccepted);
  expect(field.repair(value)).toBe(isAccepted ? value : null);
});
