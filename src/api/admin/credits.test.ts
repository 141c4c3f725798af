import { pricingToCredits, pricingToCreditsFromUsage } from './credits';

const tiers = [
  { cost: '0.000002', min: 0, max: 200_000 },
  { cost: '0.000004', min: 200_000 },
];

test.each([
  ['the sum is rounded up once, and its noise costs nothing', { input: '0.003', output: '0.0281' }, 3.11],
  ['the smallest use costs a hundredth', { input: '0.000002' }, 0.01],
  ['tiers go before the flat price', { input: '5', inputTiers: [{ cost: '0.01', min: 0 }] }, 1],
  ['an empty list of tiers does not', { input: '0.05', inputTiers: [] }, 5],
  ['a search costs a thousandth of its price', { webSearch: '10' }, 1],
  ['what has no price is free', { image: '' }, 0],
  ['a price that is no number is not taken for 0', { input: 'free', output: '1' }, NaN],
])('credits for one of each: %s', (_, pricing, credits) => {
  expect(pricingToCredits(pricing, { inputTokens: 1, outputTokens: 1, images: 1, webSearches: 1 })).toBe(credits);
});

test.each([
  [200_000, 40],
  [200_001, 40.01],
  [300_000, 80],
])('each tier prices the tokens between its ends: %i tokens cost %d', (inputTokens, credits) => {
  expect(pricingToCredits({ inputTiers: tiers }, { inputTokens })).toBe(credits);
});

// One token costs 1 credit as fresh input, 100 from the cache, 10,000 as text and 1,000,000 as reasoning.
const pricing = { input: '0.01', inputCacheRead: '1', output: '100', reasoning: '10000' };

test.each([
  ['totals are split', { inputTokens: 9, cachedInputTokens: 3, outputTokens: 5, reasoningTokens: 1 }, 1_040_306],
  ['a detail of 0 wins', { inputTokens: 9, cachedInputTokens: 3, inputTokenDetails: { noCacheTokens: 0 } }, 300],
  ['cache writes do not lessen fresh input', { inputTokens: 9, inputTokenDetails: { cacheWriteTokens: 4 } }, 9],
  ['more from the cache than in all', { inputTokens: 1, cachedInputTokens: 2 }, 200],
])('a usage report: %s', (_, usage, credits) => {
  expect(pricingToCreditsFromUsage(pricing, usage)).toBe(credits);
});
