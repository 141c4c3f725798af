import { z } from 'zod';

import { explainMethodSchema, explainStatusSchema } from './plan-evidence';
import { tableQueryOpsRecommendationShapeVoSchema, tableQueryOpsRiskLevelSchema } from './query-shape';
import { tableNames } from './table-names';
import { dataDbModeSchema } from '../../../space/data-db-binding';

export const tableQueryOpsRecommendationStatusSchema = z.enum(['open', 'accepted', 'dismissed', 'superseded']);

export const tableQueryOpsRemediationCandidateVoSchema = z.object({
  kind: z.string(),
  reason: z.string(),
  executableInPhase1: z.boolean(),
  fieldId: z.string().optional(),
  fieldDbName: z.string().optional(),
  indexKind: z.string().optional(),
  accessPath: z.string().optional(),
  fields: z
    .array(
      z.object({
        fieldId: z.string().optional(),
        fieldDbName: z.string().optional(),
        direction: z.enum(['asc', 'desc']).optional(),
        role: z.string().optional(),
      }),
    )
    .optional(),
});

/** The view, the field or the observed query that led to a recommendation. */
export const tableQueryOpsRecommendationTriggerVoSchema = z.object({
  sourceKind: z.enum(['saved_view_config', 'runtime_observation', 'relation_field_config', 'unknown']),
  sourceId: z.string().optional(),
  viewId: z.string().optional(),
  fingerprint: z.string().optional(),
  observedWorkload: z.boolean(),
});

export const tableQueryOpsRecommendationHeatVoSchema = z.object({
  requestCount: z.number(),
  slowCount: z.number(),
  timeoutCount: z.number(),
  totalDurationMs: z.number(),
  maxDurationMs: z.number(),
  estimatedRows: z.number().nullable(),
  seqScanCount: z.number().optional(),
  indexScanCount: z.number().optional(),
});

export const tableQueryOpsDecisionVoSchema = z.object({
  action: z.enum(['auto_accept', 'hold', 'reclaim', 'noop']),
  actor: z.enum(['system_policy', 'admin']),
  outcome: z.enum(['pending', 'executed', 'post_verify_failed', 'skipped']),
  wouldAutoAccept: z.boolean(),
  reasonCodes: z.array(z.string()),
  cooldownUntil: z.string().optional(),
  decidedAt: z.string().optional(),
});

/** An index that the advisor proposes for a table. */
export const tableQueryOpsRecommendationVoSchema = z.object({
  id: z.string(),
  ...tableNames,
  executionTarget: z.object({
    storage: dataDbModeSchema,
    displayHost: z.string().optional(),
    displayDatabase: z.string().optional(),
    internalSchema: z.string().optional(),
  }),
  shapeHash: z.string(),
  policyVersion: z.string(),
  status: tableQueryOpsRecommendationStatusSchema,
  riskLevel: tableQueryOpsRiskLevelSchema,
  riskScore: z.number(),
  reasonCodes: z.array(z.string()),
  remediationKinds: z.array(z.string()),
  remediationCandidates: z.array(tableQueryOpsRemediationCandidateVoSchema).optional(),
  trigger: tableQueryOpsRecommendationTriggerVoSchema.optional(),
  shapeSummary: tableQueryOpsRecommendationShapeVoSchema.optional(),
  queryKind: z.string().optional(),
  sqlDiagnostics: z.array(
    z.object({
      source: z.string(),
      statementKind: z.string(),
      fingerprint: z.string(),
      parameterCount: z.number(),
      sampled: z.boolean(),
      normalizedSql: z.string().optional(),
    }),
  ),
  planValidation: z
    .object({
      status: explainStatusSchema,
      method: explainMethodSchema.optional(),
      reason: z.string().optional(),
      candidateCount: z.number(),
      startupCostBefore: z.number().optional(),
      startupCostAfter: z.number().optional(),
      totalCostBefore: z.number().optional(),
      totalCostAfter: z.number().optional(),
      planNodeBefore: z.string().optional(),
      planNodeAfter: z.string().optional(),
      usesCandidateIndex: z.boolean().optional(),
      indexStatements: z.array(z.string()).optional(),
      errors: z.array(z.string()).optional(),
    })
    .optional(),
  createdTime: z.string().optional(),
  lastModifiedTime: z.string().optional(),
  priorityScore: z.number(),
  heat: tableQueryOpsRecommendationHeatVoSchema.optional(),
  decision: tableQueryOpsDecisionVoSchema.optional(),
});
