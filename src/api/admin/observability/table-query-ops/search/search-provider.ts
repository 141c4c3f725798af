import { z } from 'zod';

/** The extensions of the database that can search within texts. */
export const searchProviderSchema = z.enum(['pg_bigm', 'pg_trgm']);

export const searchOperatorClassSchema = z.enum(['gin_bigm_ops', 'gin_trgm_ops']);

/** How long the text is that a search was tried with, which is not told itself. */
export const searchProbeLengthBucketSchema = z.enum(['none', 'short', 'medium', 'long']);

/** What an extension can do on the database of the table. */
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
