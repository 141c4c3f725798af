import { z } from 'zod';

import { tableQueryOpsFormulaEvidenceVoSchema } from './formula-evidence';
import { querySourceTypeSchema } from './query-source';

/** How much of a view, a relation field or an observed query has been analysed. */
export const tableQueryOpsCoverageSourceVoSchema = z.object({
  sourceType: querySourceTypeSchema,
  sourceId: z.string(),
  tableId: z.string(),
  statuses: z.array(
    z.enum(['scanned', 'parsed', 'shape_created', 'candidate_generated', 'explain_validated', 'rejected', 'skipped']),
  ),
  shapeHash: z.string().optional(),
  queryKind: z.string().optional(),
  candidateIndexKeys: z.array(z.string()),
  recommendedIndexKeys: z.array(z.string()),
  rejectedIndexKeys: z.array(z.string()),
  skippedReason: z.string().optional(),
  error: z.string().optional(),
});

export const tableQueryOpsCoverageReportVoSchema = z.object({
  scannedSourceCount: z.number(),
  parsedSourceCount: z.number(),
  shapeCreatedSourceCount: z.number(),
  candidateGeneratedSourceCount: z.number(),
  explainValidatedSourceCount: z.number(),
  rejectedSourceCount: z.number(),
  skippedSourceCount: z.number(),
  skippedReasons: z.record(z.string(), z.number()),
  formulaFields: z.array(tableQueryOpsFormulaEvidenceVoSchema),
  scannedFormulaFieldCount: z.number(),
  validatedFormulaFieldCount: z.number(),
  rejectedFormulaFieldCount: z.number(),
  skippedFormulaFieldCount: z.number(),
  formulaSkippedReasons: z.record(z.string(), z.number()),
  sources: z.array(tableQueryOpsCoverageSourceVoSchema),
});
