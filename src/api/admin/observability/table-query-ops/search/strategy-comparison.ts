import { z } from 'zod';

import { explainStatusSchema } from '../plan-evidence';
import { searchProbeLengthBucketSchema } from './search-provider';

const tableQueryOpsSearchStrategySchema = z.enum(['ilike', 'bigram', 'trigram']);

const tableQueryOpsSearchSampleResultVoSchema = z.object({
  recordId: z.string().optional(),
  fieldPreviews: z.array(
    z.object({
      fieldId: z.string(),
      fieldName: z.string(),
      fieldDbName: z.string(),
      preview: z.string(),
      previewLength: z.number(),
      truncated: z.boolean(),
    }),
  ),
});

const tableQueryOpsSearchStrategyComparisonVoSchema = z.object({
  strategy: tableQueryOpsSearchStrategySchema,
  label: z.string(),
  semantics: z.enum(['substring', 'trigram_substring']),
  available: z.boolean(),
  availabilityReason: z.string().optional(),
  indexSupport: z.enum(['none', 'generated_text_gin', 'existing_or_manual_trigram', 'extension_required']),
  explainStatus: explainStatusSchema,
  explainReason: z.string().optional(),
  cost: z.number().optional(),
  planNode: z.string().optional(),
  usesIndex: z.boolean().optional(),
  matchCount: z.number().optional(),
  matchCountDeltaFromIlike: z.number().optional(),
  matchCountDeltaPctFromIlike: z.number().optional(),
  sampleOverlapWithIlike: z.number().optional(),
  sampleResults: z.array(tableQueryOpsSearchSampleResultVoSchema),
});

/** Compares what each way to search finds with what a plain pattern match finds. */
export const tableQueryOpsSearchSemanticsReportVoSchema = z.object({
  searchProbeLengthBucket: searchProbeLengthBucketSchema,
  baselineStrategy: z.literal('ilike'),
  comparisons: z.array(tableQueryOpsSearchStrategyComparisonVoSchema),
});
