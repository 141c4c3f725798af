import { z } from 'zod';

import { apiClient } from '../../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../../route';
import { queryScope, requireScope, SCOPE_EXAMPLE } from '../query-scope';
import { fieldIdsSchema } from './field-ids';
import { tableQueryOpsSearchTableHeatReportVoSchema } from './scope-heat';
import { tableQueryOpsScopedExpressionRecommendationVoSchema } from './scoped-expression-recommendation';
import { tableQueryOpsSearchAccessPathRecommendationSchema } from './search-access-path-recommendation';
import { searchProbeLengthBucketSchema, searchProviderSchema } from './search-provider';

export const ANALYZE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATHS =
  '/admin/observability/table-query-ops/search-access-paths/analyze';

export const tableQueryOpsSearchAccessPathAnalyzeRoSchema = z
  .object({
    ...queryScope,
    fieldIds: fieldIdsSchema,
    provider: searchProviderSchema.optional(),
    searchProbe: z.string().optional(),
    includeResultSamples: z.boolean().default(true),
    sampleResultLimit: z.coerce.number<number>().int().min(0).max(3).default(3),
    maxRecommendations: z.coerce.number<number>().int().min(1).max(20).optional(),
  })
  .superRefine(requireScope)
  .meta({ example: SCOPE_EXAMPLE });
export type ITableQueryOpsSearchAccessPathAnalyzeRo = z.input<typeof tableQueryOpsSearchAccessPathAnalyzeRoSchema>;

export const tableQueryOpsSearchAccessPathAnalyzeVoSchema = z.object({
  scope: z.object({
    spaceId: z.string().optional(),
    baseId: z.string().optional(),
    tableId: z.string().optional(),
    fieldIds: z.array(z.string()).optional(),
    semantics: z.literal('substring'),
    provider: searchProviderSchema.optional(),
    maxRecommendations: z.number().optional(),
  }),
  tableCount: z.number(),
  searchProbeLengthBucket: searchProbeLengthBucketSchema,
  scannedFieldCount: z.number(),
  coveredFieldCount: z.number(),
  skippedFieldCount: z.number(),
  recommendations: z.array(tableQueryOpsSearchAccessPathRecommendationSchema),
  scopeHeatReports: z.array(tableQueryOpsSearchTableHeatReportVoSchema),
  scopedExpressionRecommendations: z.array(tableQueryOpsScopedExpressionRecommendationVoSchema),
  coverageReport: z.object({
    scannedFieldCount: z.number(),
    coveredFieldCount: z.number(),
    skippedFieldCount: z.number(),
    skippedReasons: z.record(z.string(), z.number()),
  }),
});
export type ITableQueryOpsSearchAccessPathAnalyzeVo = z.infer<typeof tableQueryOpsSearchAccessPathAnalyzeVoSchema>;

export const analyzeTableQueryOpsSearchAccessPathsRoute = registerRoute({
  method: 'post',
  path: ANALYZE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATHS,
  description: 'Analyze generated text GIN access paths for exact substring search',
  request: { body: jsonBody(tableQueryOpsSearchAccessPathAnalyzeRoSchema) },
  responses: { 200: jsonResponse('Successful response', tableQueryOpsSearchAccessPathAnalyzeVoSchema) },
  tags: ['admin', 'observability'],
});

export const analyzeTableQueryOpsSearchAccessPaths = async (body: ITableQueryOpsSearchAccessPathAnalyzeRo) =>
  apiClient.post<ITableQueryOpsSearchAccessPathAnalyzeVo>(ANALYZE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATHS, body);
