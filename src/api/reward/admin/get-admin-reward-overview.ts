import { z } from 'zod';

import { adminRewardOwner } from './admin-reward-members';
import { createdTimeQuery, numberedPageQuery } from './admin-reward-query';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_ADMIN_REWARD_OVERVIEW = '/admin/reward/overview';

export const getAdminRewardOverviewRoSchema = z.object({
  search: z.string().optional().meta({ description: 'Search by space name' }),
  ...createdTimeQuery,
  ...numberedPageQuery,
});
export type IGetAdminRewardOverviewRo = z.input<typeof getAdminRewardOverviewRoSchema>;

export const adminRewardOverviewItemSchema = z.object({
  ...adminRewardOwner,
  pendingCount: z.number().int(),
  rejectedCount: z.number().int(),
  approvedCount: z.number().int(),
  approvedAmount: z.number().int(),
  consumedAmount: z.number(),
  availableAmount: z.number(),
  expiringSoonAmount: z.number(),
  updatedTime: z.string().nullable(),
});

export const getAdminRewardOverviewVoSchema = z.object({
  items: z.array(adminRewardOverviewItemSchema),
  total: z.number().int(),
});
export type IGetAdminRewardOverviewVo = z.infer<typeof getAdminRewardOverviewVoSchema>;

export const GetAdminRewardOverviewRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_REWARD_OVERVIEW,
  summary: 'Get admin reward overview by spaces',
  description:
    'Get aggregated reward statistics grouped by space for admin management. Returns pending, approved, consumed, available and expiring amounts per space.',
  request: { query: getAdminRewardOverviewRoSchema },
  responses: { 200: jsonResponse('Returns the reward overview grouped by spaces', getAdminRewardOverviewVoSchema) },
  tags: ['admin', 'reward'],
});

export const getAdminRewardOverview = async (query?: IGetAdminRewardOverviewRo) =>
  apiClient.get<IGetAdminRewardOverviewVo>(GET_ADMIN_REWARD_OVERVIEW, { params: query });
