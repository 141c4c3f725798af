import { z } from 'zod';

import { type IPricing, pricingTierSchema } from './pricing';

const priceSchema = z.string().optional();

export const rawPricingTierSchema = pricingTierSchema.partial({ min: true });
const tiersSchema = z.array(rawPricingTierSchema).optional();

/** A price list as the AI gateway sends it. */
export const rawPricingSchema = z.object({
  input: priceSchema,
  output: priceSchema,
  input_cache_read: priceSchema,
  input_cache_write: priceSchema,
  reasoning: priceSchema,
  image: priceSchema,
  web_search: priceSchema,
  input_tiers: tiersSchema,
  output_tiers: tiersSchema,
  input_cache_read_tiers: tiersSchema,
  input_cache_write_tiers: tiersSchema,
});
export type IRawPricing = z.infer<typeof rawPricingSchema>;

const flatPriceKeys = {
  input: 'input',
  output: 'output',
  reasoning: 'reasoning',
  image: 'image',
  input_cache_read: 'inputCacheRead',
  input_cache_write: 'inputCacheWrite',
  web_search: 'webSearch',
} as const;

const tierKeys = {
  input_tiers: 'inputTiers',
  output_tiers: 'outputTiers',
  input_cache_read_tiers: 'inputCacheReadTiers',
  input_cache_write_tiers: 'inputCacheWriteTiers',
} as const;

/**
 * Brings the price lists of different gateways into one form: some write prices as numbers, and some already use the
 * keys of `IPricing`.
 */
export function normalizeGatewayPricing(raw?: IRawPricing | null): IPricing | undefined {
  const given: Record<string, any> = { ...raw };
  const pricing: IPricing = {};
  for (const [rawKey, key] of Object.entries(flatPriceKeys)) {
    const price = given[rawKey] ?? given[key];
    if (price !== undefined && price !== null) pricing[key] = String(price);
  }
  for (const [rawKey, key] of Object.entries(tierKeys)) {
    const tiers = given[rawKey] ?? given[key];
    if (!Array.isArray(tiers)) continue;
    pricing[key] = tiers.map((tier, index) => ({ ...tier, min: tier.min ?? tiers[index - 1]?.max ?? 0 }));
  }
  return Object.keys(pricing).length ? pricing : undefined;
}
