import { serializeArrayAwareQuery, urlBuilder } from './url';

test.each([
  [
    'fills and escapes',
    '/base/{baseId}/chat/{chatId}',
    { baseId: 'bse1', chatId: 'a/b é{x}' },
    '/base/bse1/chat/a%2Fb%20%C3%A9%7Bx%7D',
  ],
  ['takes a value as it is, whatever a replacement would read into it', '/a/{id}', { id: "$&$'" }, "/a/%24%26%24'"],
  ['leaves what nobody names', '/a/{id}/{other}', { id: 0, unknown: '' }, '/a/0/{other}'],
])('urlBuilder %s', (_, template, params, expected) => {
  expect(urlBuilder(template, params as Record<string, string>)).toBe(expected);
});

test.each(['', '.', '..'])('urlBuilder refuses the id "%s", which would lead to another address', (nodeId) => {
  expect(() => urlBuilder('/base/{baseId}/node/{nodeId}', { baseId: 'bse1', nodeId })).toThrow('nodeId');
});

test('a query repeats the key of a list and leaves out what has no value', () => {
  expect(serializeArrayAwareQuery({ a: ['x', 'y z'], b: null, c: undefined, d: [], e: 0 })).toBe('a=x&a=y+z&e=0');
});
