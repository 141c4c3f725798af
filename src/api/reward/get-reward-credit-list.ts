import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { IRewardSourceType, IRewardStatus, IRewardType } from './reward';

export const GET_REWARD_LIST = '/space/{spaceId}/reward/credit-list';

export const rewardItemVoSchema = z.object({
  id: z.string(),
  sourceType: z.enum(IRewardSourceType),
  rewardStatus: z.enum(IRewardStatus),
  rewardType: z.enum(IRewardType),
  rewardAmount: z.number(),
  consumedAmount: z.number(),
  remainingAmount: z.number(),
  rewardTime: z.string().nullish(),
  expiredTime: z.string().nullish(),
  createdTime: z.string(),
});

export const getRewardCreditListVoSchema = z.array(rewardItemVoSchema);
export type IGetRewardCreditListVo = z.infer<typeof getRewardCreditListVoSchema>;

export const GetRewardCreditListRoute = registerRoute({
  method: 'get',
  path: GET_REWARD_LIST,
  summary: 'Get reward credit list',
  description: 'Get reward credit list for a space',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Returns the list of reward credits', getRewardCreditListVoSchema) },
  tags: ['reward', 'credit'],
});

export const getRewardCreditList = async (spaceId: string) =>
  apiClient.get<IGetRewardCreditListVo>(urlBuilder(GET_REWARD_LIST, { spaceId }));
