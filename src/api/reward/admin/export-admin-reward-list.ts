import { z } from 'zod';

import { createdTimeQuery } from './admin-reward-query';
import { registerRoute } from '../../route';

export const EXPORT_ADMIN_REWARD_LIST = '/admin/reward/export/{spaceId}';

export const exportAdminRewardListRoSchema = z.object(createdTimeQuery);

/** There is no function for this endpoint: the browser opens its address to download the file. */
export const ExportAdminRewardListRoute = registerRoute({
  method: 'get',
  path: EXPORT_ADMIN_REWARD_LIST,
  summary: 'Export admin reward list as CSV',
  description: 'Export all reward records for a specific space as CSV file. Supports filtering by date range.',
  request: {
    params: z.object({ spaceId: z.string().meta({ description: 'Space ID to export rewards for' }) }),
    query: exportAdminRewardListRoSchema,
  },
  responses: {
    200: { description: 'Returns the CSV file with reward records', content: { 'text/csv': { schema: z.string() } } },
  },
  tags: ['admin', 'reward'],
});
