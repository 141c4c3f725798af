import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const ENABLE_SPACE_V2_ROLLOUT = '/admin/space/{spaceId}/v2-rollout/enable';

export const enableSpaceV2RolloutVoSchema = z.object({ spaceId: z.string(), isCanaryConfigured: z.boolean() });
export type IEnableSpaceV2RolloutVo = z.infer<typeof enableSpaceV2RolloutVoSchema>;

export const EnableSpaceV2RolloutRoute = registerRoute({
  method: 'post',
  path: ENABLE_SPACE_V2_ROLLOUT,
  description: 'Enable v2 canary rollout for a space from admin',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Enable v2 canary rollout for a space from admin', enableSpaceV2RolloutVoSchema) },
  tags: ['admin'],
});

export const enableSpaceV2Rollout = async (spaceId: string) =>
  apiClient.post<IEnableSpaceV2RolloutVo>(urlBuilder(ENABLE_SPACE_V2_ROLLOUT, { spaceId }));
