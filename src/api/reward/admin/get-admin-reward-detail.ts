import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { IRewardStatus, socialShareMetaDataSchema } from '../reward';
import { adminRewardCredits } from './admin-reward-members';

export const GET_ADMIN_REWARD_DETAIL = '/admin/reward/{rewardId}';

export const adminRewardDetailVoSchema = z.object({
  id: z.string(),
  userId: z.string(),
  spaceId: z.string(),
  spaceName: z.string(),
  sourceType: z.string(),
  sourceMetaData: socialShareMetaDataSchema,
  uniqueKey: z.string(),
  status: z.enum(IRewardStatus),
  ...adminRewardCredits,
  lastModifiedTime: z.string().nullable(),
});
export type IAdminRewardDetailVo = z.infer<typeof adminRewardDetailVoSchema>;

export const GetAdminRewardDetailRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_REWARD_DETAIL,
  summary: 'Get admin reward detail',
  description: 'Get detailed information of a specific reward including full metadata',
  request: { params: z.object({ rewardId: z.string() }) },
  responses: { 200: jsonResponse('Returns the reward detail', adminRewardDetailVoSchema) },
  tags: ['admin', 'reward'],
});

export const getAdminRewardDetail = async (rewardId: string) =>
  apiClient.get<IAdminRewardDetailVo>(urlBuilder(GET_ADMIN_REWARD_DETAIL, { rewardId }));
