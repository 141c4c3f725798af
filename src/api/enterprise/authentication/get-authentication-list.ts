import { getAuthenticationListVoSchema, type IGetAuthenticationListVo } from './authentication';
import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_AUTHENTICATION_LIST = '/enterprise/{organizationId}/authentication';

export const GetAuthenticationListRoute = registerRoute({
  method: 'get',
  path: GET_AUTHENTICATION_LIST,
  description: 'Get a authentication list',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get a authentication list', getAuthenticationListVoSchema) },
  tags: ['enterprise', 'authentication'],
});

export const getAuthenticationList = async (organizationId: string) =>
  apiClient.get<IGetAuthenticationListVo>(urlBuilder(GET_AUTHENTICATION_LIST, { organizationId }));
