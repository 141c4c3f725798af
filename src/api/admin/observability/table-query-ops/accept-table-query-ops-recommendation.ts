import { z } from 'zod';

import { tableQueryOpsRecommendationVoSchema } from './recommendation';
import { tableQueryOpsTaskVoSchema } from './task';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const ACCEPT_TABLE_QUERY_OPS_RECOMMENDATION = '/admin/observability/table-query-ops/recommendations/accept';

export const acceptTableQueryOpsRecommendationRoSchema = z.object({
  recommendationId: z.string().trim().min(1),
  execute: z.boolean().optional(),
});
export type IAcceptTableQueryOpsRecommendationRo = z.input<typeof acceptTableQueryOpsRecommendationRoSchema>;

export const acceptTableQueryOpsRecommendationVoSchema = z.object({
  recommendation: tableQueryOpsRecommendationVoSchema,
  task: tableQueryOpsTaskVoSchema,
});
export type IAcceptTableQueryOpsRecommendationVo = z.infer<typeof acceptTableQueryOpsRecommendationVoSchema>;

export const acceptTableQueryOpsRecommendationRoute = registerRoute({
  method: 'post',
  path: ACCEPT_TABLE_QUERY_OPS_RECOMMENDATION,
  description: 'Accept a Table Query Ops recommendation and enqueue its index task',
  request: { body: jsonBody(acceptTableQueryOpsRecommendationRoSchema) },
  responses: { 200: jsonResponse('Successful response', acceptTableQueryOpsRecommendationVoSchema) },
  tags: ['admin', 'observability'],
});

export const acceptTableQueryOpsRecommendation = async (body: IAcceptTableQueryOpsRecommendationRo) =>
  apiClient.post<IAcceptTableQueryOpsRecommendationVo>(ACCEPT_TABLE_QUERY_OPS_RECOMMENDATION, body);
