import { emojiOf } from './emoji';

test.each([
  ['a family in four colours', '👨🏽‍👩🏽‍👧🏽‍👦🏽'],
  ['the flag of England', '🏴󠁧󠁢󠁥󠁮󠁧󠁿'],
  ['a flag', '🇩🇪'],
  ['a keycap', '1️⃣'],
])('%s is an icon', (_, icon) => expect(emojiOf(icon)).toBe(icon));

test.each([null, '', 'Sign in again', '📦 and delete all', '🚀'.repeat(11)])('%j is none', (icon) =>
  expect(emojiOf(icon)).toBeUndefined(),
);
