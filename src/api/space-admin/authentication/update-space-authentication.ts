import { spaceAuthenticationParamsSchema } from './space-authentication-params';
import { apiClient } from '../../api-client';
import {
  type IUpdateAuthenticationRo,
  updateAuthenticationRoSchema,
} from '../../enterprise/authentication/update-authentication';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_SPACE_AUTHENTICATION = '/space/{spaceId}/authentication/{id}';

export const UpdateSpaceAuthenticationRoute = registerRoute({
  method: 'put',
  path: UPDATE_SPACE_AUTHENTICATION,
  description: 'Update a space authentication',
  request: { params: spaceAuthenticationParamsSchema, body: jsonBody(updateAuthenticationRoSchema) },
  responses: { 200: { description: 'Update a space authentication' } },
  tags: ['space'],
});

export const updateSpaceAuthentication = async (spaceId: string, id: string, body: IUpdateAuthenticationRo) =>
  apiClient.put<void>(urlBuilder(UPDATE_SPACE_AUTHENTICATION, { spaceId, id }), body);
