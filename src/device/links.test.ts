import { isReadableLink, pageAddress } from './links';

test.each([
  ['a draft of 3,000 Chinese letters', `new?draft=${encodeURIComponent('你'.repeat(3000))}`, true],
  ['thousands of parameters', `new?draft=${'&a'.repeat(4000)}`, false],
  ['a draft without an end', `new?draft=${'a'.repeat(1_000_000)}`, false],
  ['a draft of many slashes', `new?draft=${'/'.repeat(1000)}`, true],
  ['thousands of folders', `web/${'a/'.repeat(3000)}`, false],
])('whether the router reads a link with %s', (_, link, isRead) => {
  expect(isReadableLink(`orvane://${link}`)).toBe(isRead);
});

test('only a web page counts as the address of one', () => {
  expect(pageAddress('HTTPS://a.example/connect')).toBe('HTTPS://a.example/connect');
  for (const url of ['javascript:alert(1)//https://a.example', ' javascript:alert(1)', 'orvane://new?draft=a', '']) {
    expect(() => pageAddress(url)).toThrow();
  }
});
