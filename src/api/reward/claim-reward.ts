import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { IRewardSourceType, IRewardStatus, socialShareMetaDataSchema } from './reward';

export const CLAIM_REWARD = '/space/{spaceId}/reward/claim';

export const claimRewardRoSchema = z.object({
  sourceType: z.literal(IRewardSourceType.SocialShare),
  sourceMetaData: socialShareMetaDataSchema,
});
export type IClaimRewardRo = z.infer<typeof claimRewardRoSchema>;

export const claimRewardVoSchema = z.object({ id: z.string(), rewardStatus: z.enum(IRewardStatus) });
export type IClaimRewardVo = z.infer<typeof claimRewardVoSchema>;

export const ClaimRewardRoute = registerRoute({
  method: 'post',
  path: CLAIM_REWARD,
  summary: 'Claim a reward',
  description: 'Submit a reward claim (e.g., social share)',
  request: { params: spaceParamsSchema, body: jsonBody(claimRewardRoSchema) },
  responses: { 201: jsonResponse('Reward claim submitted successfully', claimRewardVoSchema) },
  tags: ['reward'],
});

export const claimReward = async (spaceId: string, body: IClaimRewardRo) =>
  apiClient.post<IClaimRewardVo>(urlBuilder(CLAIM_REWARD, { spaceId }), body);
