import type { IPricing, IPricingTier } from './pricing';

/** Leaves out missing and empty prices. Gives undefined when no price is left. */
export function compactPricing(pricing?: IPricing): IPricing | undefined {
  const prices = Object.entries(pricing ?? {}).filter(([, price]) => price !== undefined && price !== '');
  return prices.length ? Object.fromEntries(prices) : undefined;
}

/** Writes a price with at most twelve decimals and without an exponent. */
export const formatDecimalString = (value: number): string | undefined =>
  Number.isFinite(value) ? value.toFixed(12).replace(/\.0+$|(\.\d*[1-9])0+$/, '$1') : undefined;

export const scalePrice = (price: string | undefined, factor: number): string | undefined =>
  price ? formatDecimalString(parseFloat(price) * factor) : undefined;

export function scalePricing(pricing: IPricing | undefined, factor: number): IPricing | undefined {
  if (!pricing || Number.isNaN(factor)) return undefined;
  const scaleTiers = (tiers?: IPricingTier[]) =>
    tiers?.map((tier) => ({ ...tier, cost: scalePrice(tier.cost, factor) ?? tier.cost }));
  return compactPricing({
    input: scalePrice(pricing.input, factor),
    output: scalePrice(pricing.output, factor),
    inputCacheRead: scalePrice(pricing.inputCacheRead, factor),
    inputCacheWrite: scalePrice(pricing.inputCacheWrite, factor),
    reasoning: scalePrice(pricing.reasoning, factor),
    image: scalePrice(pricing.image, factor),
    webSearch: scalePrice(pricing.webSearch, factor),
    inputTiers: scaleTiers(pricing.inputTiers),
    outputTiers: scaleTiers(pricing.outputTiers),
    inputCacheReadTiers: scaleTiers(pricing.inputCacheReadTiers),
    inputCacheWriteTiers: scaleTiers(pricing.inputCacheWriteTiers),
  });
}
