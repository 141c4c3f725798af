import { normalizeGatewayPricing } from './gateway-pricing';
import { formatDecimalString, scalePricing } from './scale-pricing';

test.each([
  [0.1 * 3, '0.3'],
  [100, '100'],
  [1.5e-7, '0.00000015'],
  [1e-13, '0'],
  [1e30, '1e+30'],
  [NaN, undefined],
])('%d is written %s', (value, text) => {
  expect(formatDecimalString(value)).toBe(text);
});

test('a flat price that cannot be scaled is dropped, a tier keeps its cost', () => {
  const pricing = { input: '0.000003', output: 'free', image: '', inputTiers: [{ cost: 'free', min: 0, max: 9 }] };
  expect(scalePricing(pricing, 1.5)).toEqual({ input: '0.0000045', inputTiers: [{ cost: 'free', min: 0, max: 9 }] });
  expect(scalePricing({ output: 'free' }, 1.5)).toBeUndefined();
  expect(scalePricing(pricing, NaN)).toBeUndefined();
});

test('the prices of the gateway get the keys that are used here, and a tier begins where the last one ends', () => {
  const tiers = [{ cost: '2', max: 1000 }, { cost: '1' }];
  const raw = { input: 1e-7, input_cache_read: '3', inputCacheRead: '4', web_search: null, output_tiers: tiers };
  expect(normalizeGatewayPricing(raw as object)).toEqual({
    input: '1e-7',
    inputCacheRead: '3',
    outputTiers: [
      { cost: '2', min: 0, max: 1000 },
      { cost: '1', min: 1000 },
    ],
  });
  expect(normalizeGatewayPricing({})).toBeUndefined();
});
