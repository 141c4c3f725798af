import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { spaceParamsSchema } from '../space-params';
import { integrationConfigSchema, IntegrationType } from './integration';

export const CREATE_INTEGRATION = '/space/{spaceId}/integration';

export const createIntegrationRoSchema = z.object({
  type: z.enum(IntegrationType),
  enable: z.boolean().optional(),
  config: integrationConfigSchema,
});
export type ICreateIntegrationRo = z.input<typeof createIntegrationRoSchema>;

export const CreateIntegrationRoute = registerRoute({
  method: 'post',
  path: CREATE_INTEGRATION,
  description: 'Create a integration to a space',
  request: { params: spaceParamsSchema, body: jsonBody(createIntegrationRoSchema) },
  responses: { 200: { description: 'Successful response.' } },
  tags: ['space', 'integration'],
});

export const createIntegration = async (spaceId: string, body: ICreateIntegrationRo) =>
  apiClient.post<void>(urlBuilder(CREATE_INTEGRATION, { spaceId }), body);
