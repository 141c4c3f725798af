import { spaceAuthenticationParamsSchema } from './space-authentication-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_SPACE_AUTHENTICATION = '/space/{spaceId}/authentication/{id}';

export const DeleteSpaceAuthenticationRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_AUTHENTICATION,
  description: 'Delete a space authentication',
  request: { params: spaceAuthenticationParamsSchema },
  responses: { 200: { description: 'Delete a space authentication' } },
  tags: ['space'],
});

export const deleteSpaceAuthentication = async (spaceId: string, id: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_AUTHENTICATION, { spaceId, id }));
