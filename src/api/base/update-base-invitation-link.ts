import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseInvitationParamsSchema } from './base-params';
import { createBaseInvitationLinkRoSchema, type ICreateBaseInvitationLinkRo } from './create-base-invitation-link';
import { itemBaseInvitationLinkVoSchema } from './list-base-invitation-link';

export const UPDATE_BASE_INVITATION_LINK = '/base/{baseId}/invitation/link/{invitationId}';

export const updateBaseInvitationLinkRoSchema = createBaseInvitationLinkRoSchema;
export type IUpdateBaseInvitationLinkRo = ICreateBaseInvitationLinkRo;

export const updateBaseInvitationLinkVoSchema = itemBaseInvitationLinkVoSchema.pick({
  invitationId: true,
  role: true,
});
export type IUpdateBaseInvitationLinkVo = z.infer<typeof updateBaseInvitationLinkVoSchema>;

export const UpdateBaseInvitationLinkRoute = registerRoute({
  method: 'patch',
  path: UPDATE_BASE_INVITATION_LINK,
  title: 'Update project invitation link',
  description: 'Change the role that an invitation link to a project gives.',
  request: { params: baseInvitationParamsSchema, body: jsonBody(updateBaseInvitationLinkRoSchema) },
  responses: { 200: jsonResponse('The link with its new role', updateBaseInvitationLinkVoSchema) },
  tags: ['base'],
});

interface IUpdateBaseInvitationLink {
  baseId: string;
  invitationId: string;
  updateBaseInvitationLinkRo: IUpdateBaseInvitationLinkRo;
}

export const updateBaseInvitationLink = async ({ updateBaseInvitationLinkRo, ...params }: IUpdateBaseInvitationLink) =>
  apiClient.patch<IUpdateBaseInvitationLinkVo>(
    urlBuilder(UPDATE_BASE_INVITATION_LINK, params),
    updateBaseInvitationLinkRo,
  );
