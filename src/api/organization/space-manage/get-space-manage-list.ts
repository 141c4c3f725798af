import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { dataDbConnectionSummaryVoSchema } from '../../space/data-db-summary';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const GET_SPACE_MANAGE_LIST = '/enterprise/{organizationId}/space-manage';

export const getSpaceManageListQuerySchema = z.object({ search: z.string().optional() });

export const getSpaceManageListRoSchema = getSpaceManageListQuerySchema.extend({
  skip: z.coerce.number<number>().default(0),
  take: z.coerce.number<number>().max(100).default(10),
});
export type IGetSpaceManageListRo = z.input<typeof getSpaceManageListRoSchema>;

export const spaceManageItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  baseCount: z.number(),
  collaboratorCount: z.number(),
  isOrganization: z.boolean().optional(),
  dataDb: dataDbConnectionSummaryVoSchema.optional(),
});

export const getSpaceManageListVoSchema = z.array(spaceManageItemSchema);
export type IGetSpaceManageListVo = z.infer<typeof getSpaceManageListVoSchema>;

export const getSpaceManageListRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_MANAGE_LIST,
  description: 'Get space manage list',
  request: { params: organizationParamsSchema, query: getSpaceManageListRoSchema },
  responses: { 200: jsonResponse('Get space manage list successfully', getSpaceManageListVoSchema) },
  tags: ['space-manage', 'enterprise'],
});

export const getSpaceManageList = async (organizationId: string, query?: IGetSpaceManageListRo) =>
  apiClient.get<IGetSpaceManageListVo>(urlBuilder(GET_SPACE_MANAGE_LIST, { organizationId }), { params: query });
