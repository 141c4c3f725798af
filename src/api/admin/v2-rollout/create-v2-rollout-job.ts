import { z } from 'zod';

import {
  type IV2RolloutJobVo,
  v2RolloutJobModeSchema,
  v2RolloutJobTypeSchema,
  v2RolloutJobVoSchema,
} from './v2-rollout-job';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const CREATE_V2_ROLLOUT_JOB = '/admin/v2-rollout/jobs';

export const createV2RolloutJobRoSchema = z.object({
  type: v2RolloutJobTypeSchema.default('prepare'),
  mode: v2RolloutJobModeSchema.default('dry_run'),
  spaceIds: z.array(z.string()).optional(),
  baseIds: z.array(z.string()).optional(),
  excludeSpaceIds: z.array(z.string()).optional(),
  excludeBaseIds: z.array(z.string()).optional(),
  sourceJobId: z.string().optional(),
  concurrency: z.number().int().min(1).max(8).default(1),
  autoStart: z.boolean().default(true),
  allowBlockedSwitch: z.boolean().default(false),
  forceNew: z.boolean().default(false),
});
export type ICreateV2RolloutJobRo = z.input<typeof createV2RolloutJobRoSchema>;

export const createV2RolloutJobRoute = registerRoute({
  method: 'post',
  path: CREATE_V2_ROLLOUT_JOB,
  description: 'Create a v2 rollout job',
  request: { body: jsonBody(createV2RolloutJobRoSchema) },
  responses: { 200: jsonResponse('Create a v2 rollout job', v2RolloutJobVoSchema) },
  tags: ['admin'],
});

export const createV2RolloutJob = async (body: ICreateV2RolloutJobRo) =>
  apiClient.post<IV2RolloutJobVo>(CREATE_V2_ROLLOUT_JOB, body);
