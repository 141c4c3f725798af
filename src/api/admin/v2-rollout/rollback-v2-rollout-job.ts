import { z } from 'zod';

import { type IV2RolloutJobVo, updatedJobResponse } from './v2-rollout-job';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const ROLLBACK_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/{jobId}/rollback';

export const rollbackV2RolloutJobRoute = registerRoute({
  method: 'post',
  path: ROLLBACK_V2_ROLLOUT_JOB,
  description: 'Roll back the spaces that a v2 rollout switch job switched',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: updatedJobResponse },
  tags: ['admin'],
});

export const rollbackV2RolloutJob = async (jobId: string) =>
  apiClient.post<IV2RolloutJobVo>(urlBuilder(ROLLBACK_V2_ROLLOUT_JOB, { jobId }));
