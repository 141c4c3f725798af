import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { dataDbConnectionSummaryVoSchema } from './data-db-summary';
import { spaceParamsSchema } from './space-params';

export const GET_SPACE = '/space/{spaceId}';

export const getSpaceVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  avatar: z.string().nullish(),
  role: roleSchema.meta({ description: "The caller's role in the space" }),
  organization: z.object({ id: z.string(), name: z.string() }).optional(),
  dataDb: dataDbConnectionSummaryVoSchema.optional(),
});
export type IGetSpaceVo = z.infer<typeof getSpaceVoSchema>;

export const GetSpaceRoute = registerRoute({
  method: 'get',
  path: GET_SPACE,
  description: 'Get a space by its id',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('The space', getSpaceVoSchema) },
  tags: ['space'],
});

export const getSpaceById = async (spaceId: string) => apiClient.get<IGetSpaceVo>(urlBuilder(GET_SPACE, { spaceId }));
