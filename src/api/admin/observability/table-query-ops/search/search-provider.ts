import { z } from 'zod';

/** The extensions of the database that can find a part of a word. */
export const searchProviderSchema = z.enum(['pg_bigm', 'pg_trgm']);

export const searchOperatorClassSchema = z.enum(['gin_bigm_ops', 'gin_trgm_ops']);

/** The length of the text that was searched. The text itself is private. */
export const searchProbeLengthBucketSchema = z.enum(['none', 'short', 'medium', 'long']);

/** Whether an extension can be used on the database of the table, and if not, why. */
export const tableQueryOpsSearchProviderCapabilityVoSchema = z.object({
  provider: searchProviderSchema,
  extensionName: searchProviderSchema,
  operatorClass: searchOperatorClassSchema,
  operatorClassSchema: z.string().optional(),
  extensionInstalled: z.boolean(),
  extensionAvailable: z.boolean(),
  operatorClassInstalled: z.boolean(),
  usable: z.boolean(),
  minimumProbeLength: z.number().int().min(1),
  reason: z
    .enum(['extension_not_installed', 'extension_unavailable', 'extension_not_preloaded', 'operator_class_missing'])
    .optional(),
});
