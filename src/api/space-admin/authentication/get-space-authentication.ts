import { spaceAuthenticationParamsSchema } from './space-authentication-params';
import { apiClient } from '../../api-client';
import { getAuthenticationVoSchema, type IGetAuthenticationVo } from '../../enterprise/authentication/authentication';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_SPACE_AUTHENTICATION = '/space/{spaceId}/authentication/{id}';

export const GetSpaceAuthenticationRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_AUTHENTICATION,
  description: 'Get a space authentication',
  request: { params: spaceAuthenticationParamsSchema },
  responses: { 200: jsonResponse('Get a space authentication', getAuthenticationVoSchema) },
  tags: ['space'],
});

export const getSpaceAuthentication = async (spaceId: string, id: string) =>
  apiClient.get<IGetAuthenticationVo>(urlBuilder(GET_SPACE_AUTHENTICATION, { spaceId, id }));
