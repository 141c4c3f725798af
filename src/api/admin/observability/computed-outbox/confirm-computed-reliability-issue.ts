import { z } from 'zod';

import { confirmComputedReliabilityIssueSchema, type IConfirmComputedReliabilityIssue } from './reliability-issue';
import { apiClient } from '../../../api-client';
import { jsonBody, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

const PATH = '/admin/observability/computed-outbox/reliability/{issueId}/confirm';

export const confirmComputedReliabilityIssueRoute = registerRoute({
  method: 'post',
  path: PATH,
  request: { params: z.object({ issueId: z.string() }), body: jsonBody(confirmComputedReliabilityIssueSchema) },
  responses: { 201: { description: 'Manually confirmed with audit reason' } },
  tags: ['admin', 'observability'],
});

export const confirmComputedReliabilityIssue = async (issueId: string, body: IConfirmComputedReliabilityIssue) =>
  apiClient.post<void>(urlBuilder(PATH, { issueId }), body);
