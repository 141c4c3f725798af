import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const GET_SPACE_V2_ROLLOUT_OVERVIEW = '/admin/space/{spaceId}/v2-rollout';

export const spaceV2RolloutBaseVoSchema = z.object({ id: z.string(), name: z.string() });
export type ISpaceV2RolloutBaseVo = z.infer<typeof spaceV2RolloutBaseVoSchema>;

export const spaceV2RolloutOverviewVoSchema = z.object({
  spaceId: z.string(),
  spaceName: z.string(),
  baseCount: z.number(),
  isCanaryConfigured: z.boolean(),
  canaryConfigEnabled: z.boolean(),
  canaryFeatureEnabled: z.boolean(),
  bases: z.array(spaceV2RolloutBaseVoSchema),
});
export type ISpaceV2RolloutOverviewVo = z.infer<typeof spaceV2RolloutOverviewVoSchema>;

export const GetSpaceV2RolloutOverviewRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_V2_ROLLOUT_OVERVIEW,
  description: 'Get admin v2 rollout overview for a space',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Get admin v2 rollout overview for a space', spaceV2RolloutOverviewVoSchema) },
  tags: ['admin'],
});

export const getSpaceV2RolloutOverview = async (spaceId: string) =>
  apiClient.get<ISpaceV2RolloutOverviewVo>(urlBuilder(GET_SPACE_V2_ROLLOUT_OVERVIEW, { spaceId }));
