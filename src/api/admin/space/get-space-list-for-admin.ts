import { z } from 'zod';

import { spaceSchedulingLimitsSchema } from './scheduling-limits';
import { apiClient } from '../../api-client';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';
import { dataDbModeSchema } from '../../space/data-db-binding';
import { dataDbConnectionSummaryVoSchema } from '../../space/data-db-summary';

export const GET_SPACE_LIST_FOR_ADMIN = '/admin/space';

export const spaceForAdminRoSchema = z.object({
  ...numberedPageQuery(10, 100),
  search: z.string().optional(),
  dataDbMode: dataDbModeSchema.optional(),
});
export type ISpaceForAdminRo = z.input<typeof spaceForAdminRoSchema>;

export const spaceForAdminVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  createdTime: z.string(),
  autoJoin: z.boolean().nullable(),
  schedulingLimits: spaceSchedulingLimitsSchema.nullable(),
  baseCount: z.number(),
  collaboratorCount: z.number(),
  ownerEmail: z.string().nullable(),
  dataDb: dataDbConnectionSummaryVoSchema.optional(),
});
export type ISpaceForAdminVo = z.infer<typeof spaceForAdminVoSchema>;

export const spaceListForAdminVoSchema = numberedPageSchema(spaceForAdminVoSchema);
export type ISpaceListForAdminVo = z.infer<typeof spaceListForAdminVoSchema>;

export const GetSpaceListRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_LIST_FOR_ADMIN,
  description: 'Get paginated spaces for the instance',
  request: { query: spaceForAdminRoSchema },
  responses: { 200: jsonResponse('Get paginated spaces for the instance', spaceListForAdminVoSchema) },
  tags: ['admin'],
});

export const getSpaceListForAdmin = async (query?: ISpaceForAdminRo) =>
  apiClient.get<ISpaceListForAdminVo>(GET_SPACE_LIST_FOR_ADMIN, { params: query });
