import { z } from 'zod';

const inputKindSchema = z.enum(['text', 'image']);
const thinkingLevelMapSchema = z
  .record(z.string(), z.string().nullable())
  .meta({ description: "The model's word for each thinking level; null where it has none" });
const compatSchema = z.record(z.string(), z.any());

/** The interfaces through which models can be called. */
export const aiModelCatalogApiSchema = z.enum(['anthropic-messages', 'openai-responses', 'openai-completions']);

/** An entry of the catalogue, with whatever else its source says about the model. */
export const aiCatalogModelSchema = z.looseObject({
  id: z.string().meta({ description: 'Unique within its provider' }),
  name: z.string().optional(),
  api: z.string(),
  baseUrl: z.string().optional(),
  reasoning: z.boolean().optional(),
  input: z.array(inputKindSchema).optional(),
  contextWindow: z.number().optional(),
  maxTokens: z.number().optional(),
  thinkingLevelMap: thinkingLevelMapSchema.optional(),
  compat: compatSchema.optional(),
  cost: z
    .object({ input: z.number(), output: z.number(), cacheRead: z.number(), cacheWrite: z.number() })
    .partial()
    .optional(),
});

/** A model as the server uses it, with what the catalogue knows about it. */
export const aiModelCatalogDefinitionSchema = z.object({
  id: z.string(),
  name: z.string(),
  api: z.string(),
  reasoning: z.boolean(),
  input: z.array(inputKindSchema),
  contextWindow: z.number(),
  maxTokens: z.number(),
  thinkingLevelMap: thinkingLevelMapSchema.optional(),
  compat: compatSchema.optional(),
});
