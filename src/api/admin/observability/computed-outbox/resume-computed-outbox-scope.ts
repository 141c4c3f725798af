import { z } from 'zod';

import { computedOutboxPauseScopeTypeSchema } from './pause';
import { pauseIdSchema } from './pause-request';
import { apiClient } from '../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../route';

export const RESUME_COMPUTED_OUTBOX_SCOPE = '/admin/observability/computed-outbox/pauses/resume';

export const resumeComputedOutboxScopeRoSchema = z.object({
  targetId: pauseIdSchema,
  scopeType: computedOutboxPauseScopeTypeSchema,
  scopeId: pauseIdSchema,
});
export type IResumeComputedOutboxScopeRo = z.input<typeof resumeComputedOutboxScopeRoSchema>;

export const resumeComputedOutboxScopeVoSchema = z.object({
  targetId: z.string(),
  scopeType: computedOutboxPauseScopeTypeSchema,
  scopeId: z.string(),
  resumed: z.boolean(),
});
export type IResumeComputedOutboxScopeVo = z.infer<typeof resumeComputedOutboxScopeVoSchema>;

export const resumeComputedOutboxScopeRoute = registerRoute({
  method: 'post',
  path: RESUME_COMPUTED_OUTBOX_SCOPE,
  description: 'Remove one computed-update pause from its exact storage target',
  request: { body: jsonBody(resumeComputedOutboxScopeRoSchema) },
  responses: { 200: jsonResponse('Resume result', resumeComputedOutboxScopeVoSchema) },
  tags: ['admin', 'observability'],
});

export const resumeComputedOutboxScope = async (body: IResumeComputedOutboxScopeRo) =>
  apiClient.post<IResumeComputedOutboxScopeVo>(RESUME_COMPUTED_OUTBOX_SCOPE, body);
