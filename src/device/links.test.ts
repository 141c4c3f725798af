import { isReadableLink, pageAddress } from './links';

test.each([
  ['a draft of 3,000 Chinese letters', encodeURIComponent('你'.repeat(3000)), true],
  ['thousands of parameters', '&a'.repeat(4000), false],
  ['a draft without an end', 'a'.repeat(1_000_000), false],
  ['a draft of many slashes', '/'.repeat(1000), true],
])('whether the router reads a link with %s', (_, rest, isRead) => {
  expect(isReadableLink(`orvane://new?draft=${rest}`)).toBe(isRead);
});

test('the router reads no link to thousands of folders', () =>
  expect(isReadableLink(`orvane://web/${'a/'.repeat(3000)}`)).toBe(false));

test('only a web page counts as the address of one', () => {
  expect(pageAddress('HTTPS://a.example/connect')).toBe('HTTPS://a.example/connect');
  for (const url of ['javascript:alert(1)//https://a.example', ' javascript:alert(1)', 'orvane://new?draft=a', '']) {
    expect(() => pageAddress(url)).toThrow();
  }
});
