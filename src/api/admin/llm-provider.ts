import { z } from 'zod';

import { gatewayModelProviderSchema, gatewayModelTagSchema, gatewayModelTypeSchema } from './gateway-model';
import { imageModelAbilitySchema, modelAbilitySchema } from './model-ability';
import { legacyRatesSchema, pricingSchema } from './pricing';

export enum LLMProviderType {
  OPENAI = 'openai',
  ANTHROPIC = 'anthropic',
  GOOGLE = 'google',
  AZURE = 'azure',
  COHERE = 'cohere',
  MISTRAL = 'mistral',
  DEEPSEEK = 'deepseek',
  QWEN = 'qwen',
  ZHIPU = 'zhipu',
  LINGYIWANWU = 'lingyiwanwu',
  XAI = 'xai',
  TOGETHERAI = 'togetherai',
  OLLAMA = 'ollama',
  AMAZONBEDROCK = 'amazonBedrock',
  OPENROUTER = 'openRouter',
  OPENAI_COMPATIBLE = 'openaiCompatible',
  AI_GATEWAY = 'aiGateway',
}

/** The settings of one model of a provider. */
export const modelConfigSchema = z.object({
  label: z.string().optional(),
  pricing: pricingSchema.optional(),
  referenceModel: z.string().optional(),
  ...legacyRatesSchema.shape,
  isImageModel: z.boolean().optional(),
  ability: modelAbilitySchema.optional(),
  imageAbility: imageModelAbilitySchema.optional(),
  testedAt: z.number().optional(),
  ownedBy: gatewayModelProviderSchema.optional(),
  modelType: gatewayModelTypeSchema.optional(),
  tags: z.array(gatewayModelTagSchema).optional(),
  contextWindow: z.number().optional().meta({ description: 'In tokens' }),
  maxTokens: z.number().optional().meta({ description: 'The most tokens of one answer' }),
  description: z.string().optional(),
});

const withoutDelimiter = (what: string) =>
  z.string().refine((text) => !text.includes('@'), {
    message: `${what} cannot contain '@' (reserved model key delimiter)`,
  });

export const llmProviderSchema = z.object({
  type: z.enum(LLMProviderType),
  name: withoutDelimiter('Provider name'),
  displayName: z.string().optional(),
  apiKey: z.string().optional(),
  baseUrl: z.url().optional(),
  models: withoutDelimiter('Model ids').default('').meta({ description: 'Model ids, separated by commas' }),
  isInstance: z.boolean().optional().meta({ description: 'Belongs to the instance, not to a space' }),
  modelConfigs: z.record(z.string(), modelConfigSchema).optional().meta({ description: 'By model id' }),
});
export type ILLMProvider = z.input<typeof llmProviderSchema>;

/** A provider without its key and its address, which only administrators may know. */
export const simpleLLMProviderSchema = llmProviderSchema.pick({
  type: true,
  name: true,
  models: true,
  isInstance: true,
  modelConfigs: true,
});
export type ISimpleLLMProvider = z.input<typeof simpleLLMProviderSchema>;
