import { z } from 'zod';

import { tableQueryOpsNextActionSchema } from '../next-action';
import { tableQueryOpsSearchScopeHeatVoSchema } from './scope-heat';
import { tableQueryOpsSearchFieldVoSchema } from './search-field';
import { tableQueryOpsSearchPlanEvidenceVoSchema } from './search-plan-evidence';
import { searchOperatorClassSchema, searchProviderSchema } from './search-provider';

/** Proposes an index for fields that are often searched together. It needs no column of its own. */
export const tableQueryOpsScopedExpressionRecommendationVoSchema = z.object({
  candidateKey: z.string(),
  tableId: z.string(),
  tableName: z.string(),
  baseId: z.string(),
  indexName: z.string(),
  indexKind: z.enum(['gin_bigm_expression', 'gin_trgm_expression']),
  accessPath: z.literal('scoped_expression_gin'),
  semantics: z.literal('substring'),
  provider: searchProviderSchema,
  operatorClass: searchOperatorClassSchema,
  minimumProbeLength: z.number().int().min(1),
  searchedFieldIds: z.array(z.string()),
  coveredFields: z.array(tableQueryOpsSearchFieldVoSchema),
  scopeHeat: tableQueryOpsSearchScopeHeatVoSchema,
  planEvidence: tableQueryOpsSearchPlanEvidenceVoSchema,
  nextAction: tableQueryOpsNextActionSchema,
});
