import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { IRewardSourceType, IRewardStatus, ISocialPlatform } from '../reward';
import { adminRewardCredits, adminRewardOwner } from './admin-reward-members';
import { createdTimeQuery, numberedPageQuery } from './admin-reward-query';

export const GET_ADMIN_REWARD_LIST = '/admin/reward/list';

export const getAdminRewardListRoSchema = z.object({
  spaceId: z.string().optional().meta({ description: 'Filter by space ID' }),
  sourceType: z.enum(IRewardSourceType).optional().meta({ description: 'Filter by reward source type' }),
  status: z.enum(IRewardStatus).optional().meta({ description: 'Filter by reward status' }),
  platform: z.enum(ISocialPlatform).optional().meta({ description: 'Filter by social platform' }),
  isValid: z.enum(['true', 'false']).optional().meta({ description: 'Filter by verification result' }),
  search: z.string().optional().meta({ description: 'Search by postUrl, uniqueKey or userId' }),
  ...createdTimeQuery,
  ...numberedPageQuery,
});
export type IGetAdminRewardListRo = z.input<typeof getAdminRewardListRoSchema>;

export const adminRewardItemSchema = z.object({
  id: z.string(),
  ...adminRewardOwner,
  status: z.enum(IRewardStatus),
  sourceType: z.enum(IRewardSourceType),
  sourceMetaData: z.any().optional(),
  ...adminRewardCredits,
});

export const getAdminRewardListVoSchema = z.object({
  items: z.array(adminRewardItemSchema),
  total: z.number().int(),
});
export type IGetAdminRewardListVo = z.infer<typeof getAdminRewardListVoSchema>;

export const GetAdminRewardListRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_REWARD_LIST,
  summary: 'Get admin reward list',
  description:
    'Get paginated and filtered list of reward for admin management. Supports filtering by space, status, platform, verification result, and search.',
  request: { query: getAdminRewardListRoSchema },
  responses: { 200: jsonResponse('Returns the paginated list of reward', getAdminRewardListVoSchema) },
  tags: ['admin', 'reward'],
});

export const getAdminRewardList = async (query?: IGetAdminRewardListRo) =>
  apiClient.get<IGetAdminRewardListVo>(GET_ADMIN_REWARD_LIST, { params: query });
