import { z } from 'zod';

import { type IV2RolloutJobVo, updatedJobResponse } from './v2-rollout-job';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CANCEL_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/{jobId}/cancel';

export const cancelV2RolloutJobRoute = registerRoute({
  method: 'post',
  path: CANCEL_V2_ROLLOUT_JOB,
  description: 'Cancel a v2 rollout job',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: updatedJobResponse },
  tags: ['admin'],
});

export const cancelV2RolloutJob = async (jobId: string) =>
  apiClient.post<IV2RolloutJobVo>(urlBuilder(CANCEL_V2_ROLLOUT_JOB, { jobId }));
