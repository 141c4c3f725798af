import { z } from 'zod';

import { computedReliabilityIssueSchema } from './reliability-issue';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

const PATH = '/admin/observability/computed-outbox/reliability/{issueId}';

export const computedReliabilityDetailSchema = z.object({
  issue: computedReliabilityIssueSchema,
  canMarkNotApplicable: z.boolean().optional(),
});
export type IComputedReliabilityDetail = z.infer<typeof computedReliabilityDetailSchema>;

export const getComputedReliabilityIssueRoute = registerRoute({
  method: 'get',
  path: PATH,
  request: { params: z.object({ issueId: z.string() }), query: z.object({ targetId: z.string() }) },
  responses: {
    200: jsonResponse('Persistent issue scope and administrator confirmation', computedReliabilityDetailSchema),
  },
  tags: ['admin', 'observability'],
});

export const getComputedReliabilityIssue = async (issueId: string, targetId: string) =>
  apiClient.get<IComputedReliabilityDetail>(urlBuilder(PATH, { issueId }), { params: { targetId } });
