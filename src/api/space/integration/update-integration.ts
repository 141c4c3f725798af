import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { spaceIntegrationParamsSchema } from '../space-params';
import { integrationConfigSchema } from './integration';

export const UPDATE_INTEGRATION = '/space/{spaceId}/integration/{integrationId}';

export const updateIntegrationRoSchema = z.object({
  enable: z.boolean().optional(),
  config: integrationConfigSchema.optional().meta({ description: 'The whole configuration' }),
});
export type IUpdateIntegrationRo = z.input<typeof updateIntegrationRoSchema>;

export const UpdateIntegrationRoute = registerRoute({
  method: 'patch',
  path: UPDATE_INTEGRATION,
  description: 'Update a integration to a space',
  request: { params: spaceIntegrationParamsSchema, body: jsonBody(updateIntegrationRoSchema) },
  responses: { 200: { description: 'Successful response.' } },
  tags: ['space', 'integration'],
});

export const updateIntegration = async (spaceId: string, integrationId: string, body: IUpdateIntegrationRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_INTEGRATION, { spaceId, integrationId }), body);
