import { z } from 'zod';

/** How often the same fields are searched together. */
export const tableQueryOpsSearchScopeHeatVoSchema = z.object({
  scopeKey: z.string(),
  searchedFieldIds: z.array(z.string()),
  searchedFields: z.array(z.object({ fieldId: z.string(), fieldName: z.string() })),
  searchMode: z.enum(['ilike', 'substring', 'trigram', 'full_text']),
  requestCount: z.number(),
  slowCount: z.number(),
  timeoutCount: z.number(),
  totalDurationMs: z.number(),
  maxDurationMs: z.number(),
  averageDurationMs: z.number(),
  heatScore: z.number(),
  hot: z.boolean(),
  reasonCodes: z.array(z.enum(['high_request_volume', 'high_total_duration', 'slow_query_volume', 'large_table'])),
  nextAction: z.enum(['needs_plan_validation', 'no_index_change']),
});

export const tableQueryOpsSearchTableHeatReportVoSchema = z.object({
  tableId: z.string(),
  tableName: z.string(),
  estimatedRows: z.number(),
  scannedObservationCount: z.number(),
  scopes: z.array(tableQueryOpsSearchScopeHeatVoSchema),
});
