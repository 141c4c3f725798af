import { replaceSuffix } from './replace-suffix';

test.each([
  ['https://a.example/x/y?v=1#top', 'http://b.example:81/files?w=2#end', 'http://b.example:81/files/x/y?v=1#top'],
  ['https://a.example', 'https://b.example/files/', 'https://b.example/files/'],
])('%s under %s', (url, base, expected) => {
  expect(replaceSuffix(url, base)).toBe(expected);
});
