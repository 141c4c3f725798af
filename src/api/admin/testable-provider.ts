import { llmProviderSchema } from './llm-provider';

/** The settings of a provider for a test. Only the models may be left out. */
export const testableProviderSchema = llmProviderSchema
  .omit({ modelConfigs: true, displayName: true })
  .required()
  .extend({ models: llmProviderSchema.shape.models });
