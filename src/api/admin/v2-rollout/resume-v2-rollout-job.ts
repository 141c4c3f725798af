import { z } from 'zod';

import { type IV2RolloutJobVo, updatedJobResponse } from './v2-rollout-job';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RESUME_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/{jobId}/resume';

export const resumeV2RolloutJobRoute = registerRoute({
  method: 'post',
  path: RESUME_V2_ROLLOUT_JOB,
  description: 'Resume a v2 rollout job',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: updatedJobResponse },
  tags: ['admin'],
});

export const resumeV2RolloutJob = async (jobId: string) =>
  apiClient.post<IV2RolloutJobVo>(urlBuilder(RESUME_V2_ROLLOUT_JOB, { jobId }));
