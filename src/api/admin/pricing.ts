import { z } from 'zod';

/** Prices are decimal numbers in US dollars, written as text so that no digit is lost. */
const priceSchema = z.string().optional();

export const pricingTierSchema = z.object({
  cost: z.string().meta({ description: 'US dollars per token of this tier' }),
  min: z.number().meta({ description: 'The tier applies to the tokens above this count' }),
  max: z.number().optional().meta({ description: 'And up to this one' }),
});
export type IPricingTier = z.infer<typeof pricingTierSchema>;

const pricingTiersSchema = z
  .array(pricingTierSchema)
  .optional()
  .meta({ description: 'In ascending order; replaces the flat price unless empty' });

/** The price list of a model. A price is for one token where nothing else is said. */
export const pricingSchema = z.object({
  input: priceSchema,
  output: priceSchema,
  inputCacheRead: priceSchema,
  inputCacheWrite: priceSchema,
  reasoning: priceSchema,
  image: priceSchema.meta({ description: 'US dollars per generated image' }),
  webSearch: priceSchema.meta({ description: 'US dollars per thousand web searches' }),
  inputTiers: pricingTiersSchema,
  outputTiers: pricingTiersSchema,
  inputCacheReadTiers: pricingTiersSchema,
  inputCacheWriteTiers: pricingTiersSchema,
});
export type IPricing = z.infer<typeof pricingSchema>;

/** The number of tokens that a legacy rate refers to. */
export const TOKENS_PER_RATE_UNIT = 1_000_000;

const rateSchema = z.number().min(0).optional();

/** The former way to write prices. */
export const legacyRatesSchema = z.object({
  inputRate: rateSchema,
  outputRate: rateSchema,
  cacheReadRate: rateSchema,
  cacheWriteRate: rateSchema,
  reasoningRate: rateSchema,
  imageRate: rateSchema,
  webSearchRate: rateSchema,
});
