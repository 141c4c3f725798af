import './polyfills';

jest.mock('expo-crypto', () => ({}));

test('a copy is whole: with what is missing, what is there twice or holds itself, and what is no plain data', () => {
  const file = { name: 'a.pdf', size: undefined, pages: [1, , 3] };
  const plain = { file, files: [file], whole: {} };
  plain.whole = plain;
  const copy = structuredClone(plain);
  expect(copy).toStrictEqual(plain);
  expect([copy.whole === copy, copy.files[0] === copy.file, copy.file === file]).toEqual([true, true, false]);

  const rest = { at: new Date(0), names: new Map([['a', file]]) };
  expect(structuredClone([rest])[0].names.get('a')).toEqual(file);
  expect(structuredClone(rest).at.getTime()).toBe(0);
  expect(() => structuredClone({ file, open: () => {} })).toThrow();
});
