import { z } from 'zod';

import { tableQueryOpsNextActionSchema } from '../next-action';
import { tableQueryOpsSearchFieldVoSchema } from './search-field';
import { tableQueryOpsSearchPlanEvidenceVoSchema } from './search-plan-evidence';
import {
  searchOperatorClassSchema,
  searchProviderSchema,
  tableQueryOpsSearchProviderCapabilityVoSchema,
} from './search-provider';
import { tableQueryOpsSearchSemanticsReportVoSchema } from './strategy-comparison';

/** The columns and indexes that the table already has for its search. */
const tableQueryOpsSearchInventoryVoSchema = z.object({
  state: z.enum(['ready', 'missing', 'stale', 'invalid', 'unknown']),
  semantics: z.literal('substring').optional(),
  provider: searchProviderSchema.optional(),
  operatorClass: searchOperatorClassSchema.optional(),
  existingGeneratedColumn: z.string().optional(),
  existingIndexName: z.string().optional(),
  existingIndexValid: z.boolean().optional(),
  staleReasons: z.array(z.string()),
});

/** Whether a search with the index finds the same records as a plain pattern match. */
const tableQueryOpsSearchResultCompatibilityVoSchema = z.object({
  status: z.enum(['exact', 'mismatch', 'not_validated']),
  baseline: z.literal('ilike'),
  baselineMatchCount: z.number().optional(),
  candidateMatchCount: z.number().optional(),
  sampleOverlap: z.number().min(0).max(1).optional(),
  reason: z.string().optional(),
});

const tableQueryOpsSearchRepeatedTimingVoSchema = z.object({
  status: z.enum(['measured', 'not_measured']),
  iterations: z.number().int().min(1).optional(),
  warmupIterations: z.number().int().min(0).optional(),
  beforeMedianMs: z.number().min(0).optional(),
  afterMedianMs: z.number().min(0).optional(),
  improvementPct: z.number().optional(),
  reason: z.string().optional(),
});

/** Proposes a column with the text of many fields, and an index on this column. */
export const tableQueryOpsSearchAccessPathRecommendationSchema = z.object({
  candidateKey: z.string(),
  tableId: z.string(),
  tableName: z.string(),
  baseId: z.string(),
  generatedColumnName: z.string(),
  generatedTextColumnName: z.string(),
  indexName: z.string(),
  indexKind: z.enum(['gin_bigm', 'gin_trgm']),
  accessPath: z.literal('generated_text'),
  semantics: z.literal('substring'),
  provider: searchProviderSchema,
  providerCapability: tableQueryOpsSearchProviderCapabilityVoSchema,
  providerCapabilities: z.array(tableQueryOpsSearchProviderCapabilityVoSchema),
  operatorClass: searchOperatorClassSchema,
  minimumProbeLength: z.number().int().min(1),
  searchScope: z.enum(['selected_fields', 'all_fields']),
  coveredFields: z.array(tableQueryOpsSearchFieldVoSchema),
  skippedFields: z.array(tableQueryOpsSearchFieldVoSchema),
  estimatedRows: z.number(),
  tableSizeBytes: z.number().optional(),
  inventory: tableQueryOpsSearchInventoryVoSchema,
  planEvidence: tableQueryOpsSearchPlanEvidenceVoSchema,
  resultCompatibility: tableQueryOpsSearchResultCompatibilityVoSchema,
  repeatedTiming: tableQueryOpsSearchRepeatedTimingVoSchema,
  semanticsReport: tableQueryOpsSearchSemanticsReportVoSchema.optional(),
  nextAction: tableQueryOpsNextActionSchema,
});
