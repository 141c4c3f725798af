import { z } from 'zod';

import { computedReliabilityIssueSchema } from './reliability-issue';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

const PATH = '/admin/observability/computed-outbox/reliability';

export const computedReliabilityListQuerySchema = z.object({ search: z.string().trim().max(128).optional() });

export const computedReliabilityListSchema = z.object({
  issues: z.array(computedReliabilityIssueSchema),
  truncated: z.boolean().optional(),
  targets: z.array(z.object({ targetId: z.string(), readiness: z.enum(['ready', 'not_migrated', 'unavailable']) })),
});
export type IComputedReliabilityList = z.infer<typeof computedReliabilityListSchema>;

export const getComputedReliabilityIssuesRoute = registerRoute({
  method: 'get',
  path: PATH,
  request: { query: computedReliabilityListQuerySchema },
  responses: { 200: jsonResponse('Durable computation issues and migration readiness', computedReliabilityListSchema) },
  tags: ['admin', 'observability'],
});

export const getComputedReliabilityIssues = async (search?: string) =>
  apiClient.get<IComputedReliabilityList>(PATH, { params: { search } });
