import { z } from 'zod';

import { type IV2RolloutJobDetailVo, v2RolloutJobDetailVoSchema } from './v2-rollout-items';
import { getV2RolloutJobRoSchema, type IGetV2RolloutJobRo, serializeV2RolloutJobQuery } from './v2-rollout-job-query';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs/{jobId}';

export const getV2RolloutJobRoute = registerRoute({
  method: 'get',
  path: GET_V2_ROLLOUT_JOB,
  description: 'Get the detail of a v2 rollout job',
  request: { params: z.object({ jobId: z.string() }), query: getV2RolloutJobRoSchema },
  responses: { 200: jsonResponse('Get the detail of a v2 rollout job', v2RolloutJobDetailVoSchema) },
  tags: ['admin'],
});

export const getV2RolloutJob = async (jobId: string, query?: IGetV2RolloutJobRo) =>
  apiClient.get<IV2RolloutJobDetailVo>(urlBuilder(GET_V2_ROLLOUT_JOB, { jobId }), {
    params: serializeV2RolloutJobQuery(query),
  });
