import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_ADMIN_REWARD_SPACES = '/admin/reward/spaces';

export const adminRewardSpaceItemSchema = z.object({ id: z.string(), name: z.string() });

export const getAdminRewardSpacesVoSchema = z.object({ items: z.array(adminRewardSpaceItemSchema) });
export type IGetAdminRewardSpacesVo = z.infer<typeof getAdminRewardSpacesVoSchema>;

export const GetAdminRewardSpacesRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_REWARD_SPACES,
  summary: 'Get all spaces with reward records',
  description: 'Get a list of all spaces that have reward records for admin filtering',
  responses: { 200: jsonResponse('Returns the list of spaces with reward records', getAdminRewardSpacesVoSchema) },
  tags: ['admin', 'reward'],
});

export const getAdminRewardSpaces = async () => apiClient.get<IGetAdminRewardSpacesVo>(GET_ADMIN_REWARD_SPACES);
