import { z } from 'zod';

import { type IV2RolloutJobVo, updatedJobResponse } from './v2-rollout-job';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const PAUSE_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/{jobId}/pause';

export const pauseV2RolloutJobRoute = registerRoute({
  method: 'post',
  path: PAUSE_V2_ROLLOUT_JOB,
  description: 'Pause a v2 rollout job',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: updatedJobResponse },
  tags: ['admin'],
});

export const pauseV2RolloutJob = async (jobId: string) =>
  apiClient.post<IV2RolloutJobVo>(urlBuilder(PAUSE_V2_ROLLOUT_JOB, { jobId }));
