import { z } from 'zod';

import { v2RolloutJobDetailVoSchema } from './v2-rollout-items';
import { getV2RolloutJobRoSchema, type IGetV2RolloutJobRo, serializeV2RolloutJobQuery } from './v2-rollout-job-query';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_LATEST_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/latest';

export const v2RolloutLatestJobVoSchema = v2RolloutJobDetailVoSchema.nullable();
export type IV2RolloutLatestJobVo = z.infer<typeof v2RolloutLatestJobVoSchema>;

export const getLatestV2RolloutJobRoute = registerRoute({
  method: 'get',
  path: GET_LATEST_V2_ROLLOUT_JOB,
  description: 'Get the detail of the latest v2 rollout job',
  request: { query: getV2RolloutJobRoSchema },
  responses: {
    200: jsonResponse('Latest v2 rollout job detail, or null when no jobs exist', v2RolloutLatestJobVoSchema),
  },
  tags: ['admin'],
});

export const getLatestV2RolloutJob = async (query?: IGetV2RolloutJobRo) =>
  apiClient.get<IV2RolloutLatestJobVo>(GET_LATEST_V2_ROLLOUT_JOB, { params: serializeV2RolloutJobQuery(query) });
