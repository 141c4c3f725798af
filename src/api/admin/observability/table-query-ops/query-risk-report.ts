import { z } from 'zod';

import { tableQueryOpsFormulaEvidenceVoSchema } from './formula-evidence';
import { tableQueryOpsNextActionSchema } from './next-action';
import { planEvidenceSchema } from './plan-evidence';
import { tableQueryOpsRecommendationShapeVoSchema, tableQueryOpsRiskLevelSchema } from './query-shape';
import { querySourceTypeSchema } from './query-source';

/** What a kind of query costs, and which indexes would help. */
export const tableQueryOpsQueryRiskReportVoSchema = z.object({
  sourceType: querySourceTypeSchema,
  sourceId: z.string(),
  sourceName: z.string().optional(),
  tableId: z.string(),
  queryKind: z.string(),
  shapeHash: z.string(),
  riskLevel: tableQueryOpsRiskLevelSchema,
  riskScore: z.number(),
  reasonCodes: z.array(z.string()),
  shapeSummary: z.object({
    ...tableQueryOpsRecommendationShapeVoSchema.shape,
    aggregation: z.object({ groupFieldCount: z.number(), metricCount: z.number(), hasFilter: z.boolean() }).optional(),
    relation: z
      .object({
        relationKind: z.string(),
        sourceTableId: z.string(),
        targetTableId: z.string(),
        fieldReferenceCount: z.number(),
        hasTargetFilter: z.boolean(),
        hasTargetSort: z.boolean(),
      })
      .optional(),
    formulaFields: z.array(tableQueryOpsFormulaEvidenceVoSchema),
  }),
  physicalStats: z.object({ estimatedRows: z.number().nullable() }),
  indexInventory: z.object({
    state: z.string(),
    existingIndexStructures: z.array(z.string()),
    candidateIndexStructures: z.array(z.string()),
    abnormalIndexes: z.array(z.string()),
  }),
  planEvidence: planEvidenceSchema.optional(),
  remediationSummary: z.object({
    hasIndexRecommendation: z.boolean(),
    recommendedIndexKeys: z.array(z.string()),
    rejectedIndexKeys: z.array(z.string()),
    nextAction: tableQueryOpsNextActionSchema,
  }),
});
