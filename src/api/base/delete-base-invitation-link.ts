import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseInvitationParamsSchema } from './base-params';

export const DELETE_BASE_INVITATION_LINK = '/base/{baseId}/invitation/link/{invitationId}';

export const DeleteBaseInvitationLinkRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_INVITATION_LINK,
  title: 'Delete project invitation link',
  description: 'Delete an invitation link to a project.',
  request: { params: baseInvitationParamsSchema },
  responses: { 200: { description: 'Invitation link deleted' } },
  tags: ['base'],
});

export const deleteBaseInvitationLink = async (params: { baseId: string; invitationId: string }) =>
  apiClient.delete<void>(urlBuilder(DELETE_BASE_INVITATION_LINK, params));
