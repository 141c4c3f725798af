import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { dataDbConnectionSummaryVoSchema } from '../../space/data-db-summary';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const GET_SPACE_MANAGE_DETAIL = '/enterprise/{organizationId}/space-manage/{spaceId}';

export const getSpaceManageDetailVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  isOrganization: z.boolean(),
  base: z.array(z.object({ id: z.string(), name: z.string(), icon: z.string().optional() })),
  collaboratorCount: z.number(),
  externalUserCount: z.number(),
  dataDb: dataDbConnectionSummaryVoSchema.optional(),
});
export type IGetSpaceManageDetailVo = z.infer<typeof getSpaceManageDetailVoSchema>;

export const getSpaceManageDetailRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_MANAGE_DETAIL,
  description: 'Get space manage detail',
  request: { params: organizationParamsSchema.extend({ spaceId: z.string() }) },
  responses: { 200: jsonResponse('Get space manage detail successfully', getSpaceManageDetailVoSchema) },
  tags: ['space-manage', 'enterprise'],
});

export const getSpaceManageDetail = async (organizationId: string, spaceId: string) =>
  apiClient.get<IGetSpaceManageDetailVo>(urlBuilder(GET_SPACE_MANAGE_DETAIL, { organizationId, spaceId }));
