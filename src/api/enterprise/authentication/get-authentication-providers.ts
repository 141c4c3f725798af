import { z } from 'zod';

import { AuthenticationType } from './authentication';
import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_AUTHENTICATION_PROVIDERS = '/enterprise/{organizationId}/authentication/providers';

export const getAuthenticationProvidersVoSchema = z.array(
  z.object({ id: z.string(), name: z.string(), type: z.enum(AuthenticationType) }),
);
export type IGetAuthenticationProvidersVo = z.infer<typeof getAuthenticationProvidersVoSchema>;

export const GetAuthenticationProvidersRoute = registerRoute({
  method: 'get',
  path: GET_AUTHENTICATION_PROVIDERS,
  description: 'Get providers',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get providers', getAuthenticationProvidersVoSchema) },
  tags: ['enterprise', 'authentication'],
});

export const getAuthenticationProviders = async (organizationId: string) =>
  apiClient.get<IGetAuthenticationProvidersVo>(urlBuilder(GET_AUTHENTICATION_PROVIDERS, { organizationId }));
