import { z } from 'zod';

import { queryScope } from './query-scope';
import { tableQueryOpsRiskLevelSchema } from './query-shape';
import { tableQueryOpsRecommendationStatusSchema, tableQueryOpsRecommendationVoSchema } from './recommendation';
import { searchProviderSchema } from './search/search-provider';
import { tableNames } from './table-names';
import { tableQueryOpsTaskStatusSchema, tableQueryOpsTaskVoSchema } from './task';
import { tableQueryOpsTrackAVoSchema } from './track-a';
import { apiClient } from '../../../api-client';
import { looseFlagQuerySchema, withoutFalseFlags } from '../../../flag-query';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_TABLE_QUERY_OPS_OVERVIEW = '/admin/observability/table-query-ops';

export const getTableQueryOpsOverviewRoSchema = z.object({
  organizationId: z.string().trim().min(1).optional(),
  ...queryScope,
  recommendationStatus: tableQueryOpsRecommendationStatusSchema.optional(),
  riskLevel: tableQueryOpsRiskLevelSchema.optional(),
  taskStatus: tableQueryOpsTaskStatusSchema.optional(),
  recommendationSkip: z.coerce.number<number>().int().min(0).optional(),
  recommendationTake: z.coerce.number<number>().int().min(1).max(100).optional(),
  taskSkip: z.coerce.number<number>().int().min(0).optional(),
  taskTake: z.coerce.number<number>().int().min(1).max(100).optional(),
  includeSearchAccessPaths: looseFlagQuerySchema,
  skip: z.coerce.number<number>().int().min(0).optional(),
  take: z.coerce.number<number>().int().min(1).max(100).optional(),
});
export type IGetTableQueryOpsOverviewRo = z.input<typeof getTableQueryOpsOverviewRoSchema>;

export const tableQueryOpsSummaryVoSchema = z.object({
  enabled: z.boolean(),
  observationWindowCount: z.number(),
  requestCount: z.number(),
  slowCount: z.number(),
  timeoutCount: z.number(),
  dbErrorCount: z.number(),
  openRecommendationCount: z.number(),
  acceptedRecommendationCount: z.number(),
  runningTaskCount: z.number(),
  failedTaskCount: z.number(),
  searchAccessPathReadyCount: z.number(),
  searchAccessPathDegradedCount: z.number(),
  searchAccessPathRuntimeEnabled: z.boolean(),
  searchAccessPathTaskWorkerEnabled: z.boolean(),
  oldestQueuedTaskAgeMs: z.number().optional(),
});

export const tableQueryOpsHotTableVoSchema = z.object({
  ...tableNames,
  requestCount: z.number(),
  slowCount: z.number(),
  timeoutCount: z.number(),
  dbErrorCount: z.number(),
  maxDurationMs: z.number(),
  latestWindowStart: z.string().optional(),
});

const fieldCountSchema = z.number().int().min(0).nullable();

export const tableQueryOpsSearchAccessPathVoSchema = z.object({
  ...tableNames,
  provider: searchProviderSchema,
  status: z.enum(['ready', 'stale', 'rebuild_pending']),
  coveredSearchableFieldCount: fieldCountSchema,
  currentEligibleFieldCount: fieldCountSchema,
  uncoveredFieldCount: fieldCountSchema,
});

export const tableQueryOpsOverviewVoSchema = z.object({
  summary: tableQueryOpsSummaryVoSchema,
  trackA: tableQueryOpsTrackAVoSchema,
  hotTables: z.array(tableQueryOpsHotTableVoSchema),
  searchAccessPaths: z.array(tableQueryOpsSearchAccessPathVoSchema),
  recommendations: z.object({ data: z.array(tableQueryOpsRecommendationVoSchema), total: z.number() }),
  tasks: z.object({ data: z.array(tableQueryOpsTaskVoSchema), total: z.number() }),
});
export type ITableQueryOpsOverviewVo = z.infer<typeof tableQueryOpsOverviewVoSchema>;

export const getTableQueryOpsOverviewRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_QUERY_OPS_OVERVIEW,
  description: 'Get Table Query Ops observation, recommendation, and task overview',
  request: { query: getTableQueryOpsOverviewRoSchema },
  responses: { 200: jsonResponse('Successful response', tableQueryOpsOverviewVoSchema) },
  tags: ['admin', 'observability'],
});

export const getTableQueryOpsOverview = async (query?: IGetTableQueryOpsOverviewRo) =>
  apiClient.get<ITableQueryOpsOverviewVo>(GET_TABLE_QUERY_OPS_OVERVIEW, { params: withoutFalseFlags(query) });
