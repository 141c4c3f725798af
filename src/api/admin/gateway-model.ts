import { z } from 'zod';

import { modelAbilitySchema } from './model-ability';
import { legacyRatesSchema, pricingSchema } from './pricing';

export const GatewayModelTypeValues = ['language', 'embedding', 'image'] as const;
export const gatewayModelTypeSchema = z.enum(GatewayModelTypeValues);

/** The known tags of models. The gateway may send others. */
export const GatewayModelTagValues = [
  'reasoning',
  'tool-use',
  'vision',
  'file-input',
  'image-generation',
  'implicit-caching',
  'explicit-caching',
  'web-search',
] as const;
export const gatewayModelTagSchema = z.string().min(1);

export const GatewayModelProviderValues = [
  'alibaba',
  'amazon',
  'anthropic',
  'arcee-ai',
  'bfl',
  'bytedance',
  'cohere',
  'deepseek',
  'google',
  'inception',
  'interfaze',
  'kwaipilot',
  'meituan',
  'meta',
  'minimax',
  'mistral',
  'moonshotai',
  'morph',
  'nvidia',
  'openai',
  'perplexity',
  'prime-intellect',
  'prodia',
  'quiverai',
  'recraft',
  'sakana',
  'stealth',
  'spacexai',
  'stepfun',
  'vercel',
  'voyage',
  'xai',
  'xiaomi',
  'zai',
] as const;
export const gatewayModelProviderSchema = z.enum(GatewayModelProviderValues);

/** The uses for which a gateway model can be made the default. */
export enum GatewayModelDefaultFor {
  CHAT_LG = 'chatLg',
  CHAT_MD = 'chatMd',
  CHAT_SM = 'chatSm',
  AI_FIELD_TEXT = 'aiFieldText',
  AI_FIELD_IMAGE = 'aiFieldImage',
}

const translatedTextSchema = z.object({ en: z.string().optional(), zh: z.string().optional() });

/** A model of the AI gateway, as it is stored in the settings. */
export const gatewayModelSchema = z.object({
  id: z
    .string()
    .refine((id) => !id.includes('@'), {
      message: "Gateway model id cannot contain '@' (reserved model key delimiter)",
    })
    .meta({ description: 'vendor/model' }),
  label: z.string(),
  enabled: z.boolean().default(true),
  capabilities: modelAbilitySchema.optional(),
  pricing: pricingSchema.optional(),
  rates: legacyRatesSchema.optional(),
  isImageModel: z.boolean().optional(),
  defaultFor: z.array(z.enum(GatewayModelDefaultFor)).optional(),
  testedAt: z.number().optional(),
  ownedBy: gatewayModelProviderSchema.optional(),
  modelType: gatewayModelTypeSchema.optional(),
  tags: z.array(gatewayModelTagSchema).optional(),
  contextWindow: z.number().optional().meta({ description: 'In tokens' }),
  maxTokens: z.number().optional(),
  description: z.string().optional(),
  i18nDescription: translatedTextSchema.optional(),
  recommended: z.boolean().optional(),
  recommendedDescription: translatedTextSchema.optional(),
});
/**
 * A model as the server sends it. Answers are not parsed, so `enabled` may be missing, which means that the model is
 * enabled.
 */
export type IGatewayModel = z.input<typeof gatewayModelSchema>;
