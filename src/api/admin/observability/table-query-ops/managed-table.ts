import { z } from 'zod';

import { searchProviderSchema } from './search/search-provider';

/** The way in which a table is searched at present. */
export const tableQueryOpsManagedSearchSchema = z.object({
  method: z.enum(['pg_bigm', 'pg_trgm', 'ilike', 'unavailable']),
  runtimeEnabled: z.boolean(),
  configured: z.boolean(),
  indexState: z.enum(['not_configured', 'pending_publication', 'ready', 'unusable']),
  configuredProvider: searchProviderSchema.nullable(),
  coveredFieldCount: z.number(),
  eligibleFieldCount: z.number(),
  uncoveredFieldCount: z.number(),
  reason: z.string().optional(),
});

export const tableQueryOpsManagedTableSchema = z.object({
  tableId: z.string(),
  tableName: z.string(),
  baseId: z.string(),
  baseName: z.string(),
  spaceId: z.string().nullable(),
  spaceName: z.string().nullable(),
  estimatedRows: z.number().nullable(),
  totalBytes: z.number().nullable(),
  search: tableQueryOpsManagedSearchSchema,
  ordinaryIndexCount: z.number().nullable(),
  pendingRecommendationCount: z.number(),
  activeTaskCount: z.number(),
  observation: z.object({
    requestCount: z.number(),
    slowCount: z.number(),
    timeoutCount: z.number(),
    maxDurationMs: z.number(),
  }),
  error: z.string().optional(),
});
