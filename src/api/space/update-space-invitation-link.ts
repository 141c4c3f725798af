import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createSpaceInvitationLinkRoSchema, type ICreateSpaceInvitationLinkRo } from './create-space-invitation-link';
import { itemSpaceInvitationLinkVoSchema } from './list-space-invitation-link';
import { spaceInvitationParamsSchema } from './space-params';

export const UPDATE_SPACE_INVITATION_LINK = '/space/{spaceId}/invitation/link/{invitationId}';

export const updateSpaceInvitationLinkRoSchema = createSpaceInvitationLinkRoSchema;
export type IUpdateSpaceInvitationLinkRo = ICreateSpaceInvitationLinkRo;

export const updateSpaceInvitationLinkVoSchema = itemSpaceInvitationLinkVoSchema.pick({
  invitationId: true,
  role: true,
});
export type IUpdateSpaceInvitationLinkVo = z.infer<typeof updateSpaceInvitationLinkVoSchema>;

export const UpdateSpaceInvitationLinkRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_INVITATION_LINK,
  description: 'Change the role that an invitation link gives',
  request: { params: spaceInvitationParamsSchema, body: jsonBody(updateSpaceInvitationLinkRoSchema) },
  responses: { 200: jsonResponse('The link with its new role', updateSpaceInvitationLinkVoSchema) },
  tags: ['space'],
});

interface IUpdateSpaceInvitationLink {
  spaceId: string;
  invitationId: string;
  updateSpaceInvitationLinkRo: IUpdateSpaceInvitationLinkRo;
}

export const updateSpaceInvitationLink = async ({
  updateSpaceInvitationLinkRo,
  ...params
}: IUpdateSpaceInvitationLink) =>
  apiClient.patch<IUpdateSpaceInvitationLinkVo>(
    urlBuilder(UPDATE_SPACE_INVITATION_LINK, params),
    updateSpaceInvitationLinkRo,
  );
