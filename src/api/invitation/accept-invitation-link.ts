import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';

export const ACCEPT_INVITATION_LINK = '/invitation/link/accept';

export const acceptInvitationLinkRoSchema = z.object({
  invitationCode: z.string(),
  invitationId: z.string().startsWith(IdPrefix.Invitation).meta({ example: 'invXXXXXXX' }),
});
export type IAcceptInvitationLinkRo = z.infer<typeof acceptInvitationLinkRoSchema>;

/** The space or the base to which the user now belongs. The other id is null. */
export const acceptInvitationLinkVoSchema = z.object({
  spaceId: z.string().nullable(),
  baseId: z.string().nullable(),
});
export type IAcceptInvitationLinkVo = z.infer<typeof acceptInvitationLinkVoSchema>;

export const AcceptInvitationLinkRoute = registerRoute({
  method: 'post',
  path: ACCEPT_INVITATION_LINK,
  description: 'Accept an invitation link',
  request: { body: jsonBody(acceptInvitationLinkRoSchema) },
  responses: { 201: jsonResponse('The space or the project that the link leads into', acceptInvitationLinkVoSchema) },
  tags: ['invitation'],
});

export const acceptInvitationLink = async (body: IAcceptInvitationLinkRo) =>
  apiClient.post<IAcceptInvitationLinkVo>(ACCEPT_INVITATION_LINK, body);
