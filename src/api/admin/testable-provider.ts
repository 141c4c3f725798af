import { llmProviderSchema } from './llm-provider';

/** A provider as it is tested: complete, except that its models may be left out. */
export const testableProviderSchema = llmProviderSchema
  .omit({ modelConfigs: true, displayName: true })
  .required()
  .extend({ models: llmProviderSchema.shape.models });
