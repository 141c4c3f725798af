import { getAuthenticationVoSchema, type IGetAuthenticationVo } from './authentication';
import { authenticationParamsSchema } from './authentication-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_AUTHENTICATION = '/enterprise/{organizationId}/authentication/{id}';

export const GetAuthenticationRoute = registerRoute({
  method: 'get',
  path: GET_AUTHENTICATION,
  description: 'Get a authentication',
  request: { params: authenticationParamsSchema },
  responses: { 200: jsonResponse('Get a authentication', getAuthenticationVoSchema) },
  tags: ['enterprise', 'authentication'],
});

export const getAuthentication = async (organizationId: string, id: string) =>
  apiClient.get<IGetAuthenticationVo>(urlBuilder(GET_AUTHENTICATION, { organizationId, id }));
