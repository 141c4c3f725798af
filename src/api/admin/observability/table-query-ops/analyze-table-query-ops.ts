import { z } from 'zod';

import { tableQueryOpsCoverageReportVoSchema } from './coverage-report';
import { tableQueryOpsFormulaEvidenceVoSchema } from './formula-evidence';
import { tableQueryOpsNextActionSchema } from './next-action';
import { explainMethodSchema, explainStatusSchema } from './plan-evidence';
import { tableQueryOpsQueryRiskReportVoSchema } from './query-risk-report';
import { queryScope, requireScope, SCOPE_EXAMPLE } from './query-scope';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const ANALYZE_TABLE_QUERY_OPS = '/admin/observability/table-query-ops/analyze';

export const analyzeTableQueryOpsRoSchema = z
  .object({ ...queryScope, maxIndexes: z.coerce.number<number>().int().min(1).max(50).optional() })
  .superRefine(requireScope)
  .meta({ example: SCOPE_EXAMPLE });
export type IAnalyzeTableQueryOpsRo = z.input<typeof analyzeTableQueryOpsRoSchema>;

/** An index that the advisor has considered. */
export const tableQueryOpsAnalyzeRowVoSchema = z.object({
  index: z.string(),
  indexKind: z.string(),
  accessPath: z.string(),
  sourceKind: z.enum(['direct_field', 'formula_result', 'formula_source', 'formula_expression']).optional(),
  formulaEvidence: tableQueryOpsFormulaEvidenceVoSchema.optional(),
  fields: z.array(z.string()),
  optimizedSources: z.array(z.string()),
  optimizedQueryShapes: z.array(z.string()),
  explainStatus: explainStatusSchema,
  explainMethod: explainMethodSchema.optional(),
  explainReason: z.string().optional(),
  explainCostBefore: z.number().optional(),
  explainCostAfter: z.number().optional(),
  explainCostDeltaPct: z.number().optional(),
  explainPlanNodeBefore: z.string().optional(),
  explainPlanNodeAfter: z.string().optional(),
  explainUsesCandidateIndex: z.boolean().optional(),
  confidence: z.string(),
  nextAction: tableQueryOpsNextActionSchema,
  hypotheticalIndexStatement: z.string().optional(),
});

export const tableQueryOpsAnalyzeVoSchema = z.object({
  scope: z.object({
    spaceId: z.string().optional(),
    baseId: z.string().optional(),
    tableId: z.string().optional(),
    maxIndexes: z.number(),
  }),
  scannedViewCount: z.number(),
  parsedViewCount: z.number(),
  scannedRelationFieldCount: z.number(),
  candidateIndexCount: z.number(),
  validatedRecommendationCount: z.number(),
  rejectedCandidateCount: z.number(),
  skippedViewCount: z.number(),
  recommendedIndexSet: z.array(tableQueryOpsAnalyzeRowVoSchema),
  rejectedCandidates: z.array(tableQueryOpsAnalyzeRowVoSchema),
  coverageReport: tableQueryOpsCoverageReportVoSchema,
  queryRiskReports: z.array(tableQueryOpsQueryRiskReportVoSchema),
  rows: z.array(tableQueryOpsAnalyzeRowVoSchema),
});
export type ITableQueryOpsAnalyzeVo = z.infer<typeof tableQueryOpsAnalyzeVoSchema>;

export const analyzeTableQueryOpsRoute = registerRoute({
  method: 'get',
  path: ANALYZE_TABLE_QUERY_OPS,
  description: 'Analyze saved view query shapes and validate Table Query Ops index candidates',
  request: { query: analyzeTableQueryOpsRoSchema },
  responses: { 200: jsonResponse('Successful response', tableQueryOpsAnalyzeVoSchema) },
  tags: ['admin', 'observability'],
});

export const analyzeTableQueryOps = async (query: IAnalyzeTableQueryOpsRo) =>
  apiClient.get<ITableQueryOpsAnalyzeVo>(ANALYZE_TABLE_QUERY_OPS, { params: query });
