import { tryParseJSON } from './json';

test('JSON counts only where it holds a record or a list', () => {
  const given = ['{"a":1}', '[1]', '1', 'null', '"{}"', '{', undefined, 1];
  expect(given.map(tryParseJSON)).toEqual([{ a: 1 }, [1], null, null, null, null, null, null]);
});
