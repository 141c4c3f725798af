import { z } from 'zod';

import { confirmComputedReliabilityIssueSchema, type IConfirmComputedReliabilityIssue } from './reliability-issue';
import { apiClient } from '../../../api-client';
import { jsonBody, registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

const PATH = '/admin/observability/computed-outbox/reliability/{issueId}/not-applicable';

export const markComputedReliabilityIssueNotApplicableRoute = registerRoute({
  method: 'post',
  path: PATH,
  request: { params: z.object({ issueId: z.string() }), body: jsonBody(confirmComputedReliabilityIssueSchema) },
  responses: { 201: { description: 'Closed with audit reason after confirming source table deletion' } },
  tags: ['admin', 'observability'],
});

export const markComputedReliabilityIssueNotApplicable = async (
  issueId: string,
  body: IConfirmComputedReliabilityIssue,
) => apiClient.post<void>(urlBuilder(PATH, { issueId }), body);
