import { isReadableLink } from './links';

test.each([
  ['a draft of 3,000 Chinese letters', encodeURIComponent('你'.repeat(3000)), true],
  ['thousands of parameters', '&a'.repeat(4000), false],
  ['a draft without an end', 'a'.repeat(1_000_000), false],
])('whether the router reads a link with %s', (_, rest, isRead) => {
  expect(isReadableLink(`orvane://new?draft=${rest}`)).toBe(isRead);
});
