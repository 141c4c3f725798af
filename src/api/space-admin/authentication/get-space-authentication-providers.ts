import { z } from 'zod';

import { apiClient } from '../../api-client';
import {
  getAuthenticationProvidersVoSchema,
  type IGetAuthenticationProvidersVo,
} from '../../enterprise/authentication/get-authentication-providers';
import { jsonResponse, registerRoute } from '../../route';

export const GET_SPACE_AUTHENTICATION_PROVIDERS = '/space/authentication/providers';

export const GetSpaceAuthenticationProvidersRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_AUTHENTICATION_PROVIDERS,
  description: 'Get space authentication providers',
  request: { query: z.object({ email: z.string() }) },
  responses: { 200: jsonResponse('Get space authentication providers', getAuthenticationProvidersVoSchema) },
  tags: ['space'],
});

/** Lists the services with which the owner of this address can sign in, in all spaces. */
export const getSpaceAuthenticationProviders = async (email: string) =>
  apiClient.get<IGetAuthenticationProvidersVo>(GET_SPACE_AUTHENTICATION_PROVIDERS, { params: { email } });
