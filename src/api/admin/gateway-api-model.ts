import { z } from 'zod';

import { gatewayModelProviderSchema, gatewayModelTagSchema, gatewayModelTypeSchema } from './gateway-model';
import { normalizeGatewayPricing, rawPricingSchema } from './gateway-pricing';
import { pricingSchema } from './pricing';

const commonMembers = {
  id: z.string().meta({ description: 'vendor/model' }),
  name: z.string().optional(),
  description: z.string().optional(),
  type: gatewayModelTypeSchema.optional(),
  tags: z.array(gatewayModelTagSchema).optional(),
  created: z.number().optional(),
};

/** A model as the AI gateway lists it. */
export const gatewayApiModelRawSchema = z.object({
  ...commonMembers,
  context_window: z.number().optional(),
  max_tokens: z.number().optional(),
  owned_by: gatewayModelProviderSchema.optional(),
  pricing: rawPricingSchema.optional(),
});
export type IGatewayApiModelRaw = z.infer<typeof gatewayApiModelRawSchema>;

/** A model of the gateway's list, with the names of properties that are used here. */
export const gatewayApiModelSchema = z.object({
  ...commonMembers,
  contextWindow: z.number().optional(),
  maxTokens: z.number().optional(),
  ownedBy: gatewayModelProviderSchema.optional(),
  pricing: pricingSchema.optional(),
});
export type IGatewayApiModel = z.infer<typeof gatewayApiModelSchema>;

export const convertGatewayApiModel = (raw: IGatewayApiModelRaw): IGatewayApiModel => ({
  id: raw.id,
  name: raw.name,
  description: raw.description,
  type: raw.type,
  tags: raw.tags,
  contextWindow: raw.context_window,
  maxTokens: raw.max_tokens,
  created: raw.created,
  ownedBy: raw.owned_by,
  pricing: normalizeGatewayPricing(raw.pricing),
});
