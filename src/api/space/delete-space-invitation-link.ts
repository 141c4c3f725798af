import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceInvitationParamsSchema } from './space-params';

export const DELETE_SPACE_INVITATION_LINK = '/space/{spaceId}/invitation/link/{invitationId}';

export const DeleteSpaceInvitationLinkRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_INVITATION_LINK,
  description: 'Delete an invitation link to a space',
  request: { params: spaceInvitationParamsSchema },
  responses: { 200: { description: 'Invitation link deleted' } },
  tags: ['space'],
});

export const deleteSpaceInvitationLink = async (params: { spaceId: string; invitationId: string }) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_INVITATION_LINK, params));
