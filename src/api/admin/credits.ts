import type { IPricing, IPricingTier } from './pricing';
import { roundUp } from './round-up';

export const USD_PER_CREDIT = 0.01;

/** Each tier has a price of its own, which counts only for the tokens within the tier. */
export function calculateTieredCost(tokens: number, tiers: IPricingTier[]): number {
  let cost = 0;
  for (const tier of tiers) {
    if (tokens <= tier.min) break;
    cost += (Math.min(tokens, tier.max ?? Infinity) - tier.min) * parseFloat(tier.cost);
  }
  return cost;
}

function getCost(count?: number, price?: string, tiers?: IPricingTier[]): number {
  if (!count) return 0;
  if (tiers?.length) return calculateTieredCost(count, tiers);
  return price ? parseFloat(price) * count : 0;
}

export interface IBilledUsage {
  /** Not counting those that came from the provider's cache. */
  inputTokens?: number;
  /** Not counting those for reasoning. */
  outputTokens?: number;
  cacheReadTokens?: number;
  cacheWriteTokens?: number;
  reasoningTokens?: number;
  images?: number;
  webSearches?: number;
}

/** The credits are rounded up to two decimals, so even the smallest use costs a hundredth. */
export function pricingToCredits(pricing: IPricing | undefined, usage: IBilledUsage): number {
  if (!pricing) return 0;
  const dollars =
    getCost(usage.inputTokens, pricing.input, pricing.inputTiers) +
    getCost(usage.outputTokens, pricing.output, pricing.outputTiers) +
    getCost(usage.cacheReadTokens, pricing.inputCacheRead, pricing.inputCacheReadTiers) +
    getCost(usage.cacheWriteTokens, pricing.inputCacheWrite, pricing.inputCacheWriteTiers) +
    getCost(usage.reasoningTokens, pricing.reasoning) +
    getCost(usage.images, pricing.image) +
    getCost(usage.webSearches, pricing.webSearch) / 1000;
  return roundUp((dollars / USD_PER_CREDIT) * 100) / 100;
}

/** The token counts that the AI library reports for one generated text. */
export interface ITokenUsage {
  inputTokens?: number;
  outputTokens?: number;
  cachedInputTokens?: number;
  reasoningTokens?: number;
  inputTokenDetails?: { noCacheTokens?: number; cacheReadTokens?: number; cacheWriteTokens?: number };
  outputTokenDetails?: { textTokens?: number; reasoningTokens?: number };
}

export function pricingToCreditsFromUsage(pricing: IPricing | undefined, usage: ITokenUsage): number {
  const { inputTokens = 0, outputTokens = 0, inputTokenDetails: input, outputTokenDetails: output } = usage;
  const cacheReadTokens = input?.cacheReadTokens ?? usage.cachedInputTokens ?? 0;
  const reasoningTokens = output?.reasoningTokens ?? usage.reasoningTokens ?? 0;
  return pricingToCredits(pricing, {
    inputTokens: input?.noCacheTokens ?? Math.max(0, inputTokens - cacheReadTokens),
    outputTokens: output?.textTokens ?? Math.max(0, outputTokens - reasoningTokens),
    cacheReadTokens,
    cacheWriteTokens: input?.cacheWriteTokens,
    reasoningTokens,
  });
}
