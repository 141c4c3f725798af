import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { IRewardSourceType, IRewardStatus, socialShareMetaDataSchema } from './reward';

export const GET_REWARD = '/space/{spaceId}/reward/{rewardId}';

export const getRewardVoSchema = z.object({
  id: z.string(),
  spaceId: z.string(),
  userId: z.string(),
  sourceType: z.enum(IRewardSourceType),
  sourceMetaData: socialShareMetaDataSchema,
  rewardStatus: z.enum(IRewardStatus),
  rewardAmount: z.number(),
  consumedAmount: z.number().nullish(),
  rewardTime: z.string().nullish(),
  expiredTime: z.string().nullish(),
  createdTime: z.string(),
});
export type IGetRewardVo = z.infer<typeof getRewardVoSchema>;

export const GetRewardRoute = registerRoute({
  method: 'get',
  path: GET_REWARD,
  summary: 'Get reward details',
  description: 'Get details of a specific reward including its verification status',
  request: { params: spaceParamsSchema.extend({ rewardId: z.string() }) },
  responses: { 200: jsonResponse('Reward details retrieved successfully', getRewardVoSchema) },
  tags: ['reward'],
});

export const getReward = async (spaceId: string, rewardId: string) =>
  apiClient.get<IGetRewardVo>(urlBuilder(GET_REWARD, { spaceId, rewardId }));
