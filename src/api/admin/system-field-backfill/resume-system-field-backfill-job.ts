import { z } from 'zod';

import { type ISystemFieldBackfillJobVo, systemFieldBackfillJobVoSchema } from './system-field-backfill-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RESUME_SYSTEM_FIELD_BACKFILL_JOB = '/admin/system-field-backfill/jobs/{jobId}/resume';

export const resumeSystemFieldBackfillJobRoute = registerRoute({
  method: 'post',
  path: RESUME_SYSTEM_FIELD_BACKFILL_JOB,
  description: 'Resume a failed or canceled system field backfill job from its checkpoint',
  request: { params: z.object({ jobId: z.string() }) },
  responses: {
    200: jsonResponse(
      'Resume a failed or canceled system field backfill job from its checkpoint',
      systemFieldBackfillJobVoSchema,
    ),
  },
  tags: ['admin'],
});

export const resumeSystemFieldBackfillJob = async (jobId: string) =>
  apiClient.post<ISystemFieldBackfillJobVo>(urlBuilder(RESUME_SYSTEM_FIELD_BACKFILL_JOB, { jobId }));
