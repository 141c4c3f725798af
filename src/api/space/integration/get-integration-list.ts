import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { spaceParamsSchema } from '../space-params';
import { integrationConfigSchema, IntegrationType } from './integration';

export const GET_INTEGRATION_LIST = '/space/{spaceId}/integration';

export const integrationItemVoSchema = z.object({
  id: z.string(),
  spaceId: z.string(),
  type: z.enum(IntegrationType),
  enable: z.boolean().optional(),
  config: integrationConfigSchema,
  createdTime: z.string(),
  lastModifiedTime: z.string().optional(),
});
/** This holds the keys of the providers: keep it out of stored caches. */
export type IIntegrationItemVo = z.input<typeof integrationItemVoSchema>;

export const GetIntegrationListRoute = registerRoute({
  method: 'get',
  path: GET_INTEGRATION_LIST,
  description: 'Get integration list by query',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Returns the list of integration.', z.array(integrationItemVoSchema)) },
  tags: ['space', 'integration'],
});

export const getIntegrationList = async (spaceId: string) =>
  apiClient.get<IIntegrationItemVo[]>(urlBuilder(GET_INTEGRATION_LIST, { spaceId }));
