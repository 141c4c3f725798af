import { emojiSchema } from './emoji';

test.each([
  ['👩‍🚀🇩🇪1️⃣❤️', true],
  ['7', true],
  ['', false],
  ['📦 ', false],
  ['box', false],
])('%j: %s', (icon, isValid) => {
  expect(emojiSchema.safeParse(icon).success).toBe(isValid);
});
