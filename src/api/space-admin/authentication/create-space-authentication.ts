import { apiClient } from '../../api-client';
import {
  createAuthenticationRoSchema,
  createAuthenticationVoSchema,
  type ICreateAuthenticationRo,
  type ICreateAuthenticationVo,
} from '../../enterprise/authentication/authentication';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const CREATE_SPACE_AUTHENTICATION = '/space/{spaceId}/authentication';

export const CreateSpaceAuthenticationRoute = registerRoute({
  method: 'post',
  path: CREATE_SPACE_AUTHENTICATION,
  description: 'Create a space authentication',
  request: { params: spaceParamsSchema, body: jsonBody(createAuthenticationRoSchema) },
  responses: { 201: jsonResponse('Create a space authentication', createAuthenticationVoSchema) },
  tags: ['space'],
});

export const createSpaceAuthentication = async (spaceId: string, body: ICreateAuthenticationRo) =>
  apiClient.post<ICreateAuthenticationVo>(urlBuilder(CREATE_SPACE_AUTHENTICATION, { spaceId }), body);
