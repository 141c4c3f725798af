import { apiClient } from '../../api-client';
import {
  getAuthenticationListVoSchema,
  type IGetAuthenticationListVo,
} from '../../enterprise/authentication/authentication';
import { jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const GET_SPACE_AUTHENTICATION_LIST = '/space/{spaceId}/authentication';

export const GetSpaceAuthenticationListRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_AUTHENTICATION_LIST,
  description: 'Get a space authentication list',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Get a space authentication list', getAuthenticationListVoSchema) },
  tags: ['space'],
});

export const getSpaceAuthenticationList = async (spaceId: string) =>
  apiClient.get<IGetAuthenticationListVo>(urlBuilder(GET_SPACE_AUTHENTICATION_LIST, { spaceId }));
