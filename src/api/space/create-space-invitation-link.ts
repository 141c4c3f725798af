import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IItemSpaceInvitationLinkVo, itemSpaceInvitationLinkVoSchema } from './list-space-invitation-link';
import { spaceParamsSchema } from './space-params';

export const CREATE_SPACE_INVITATION_LINK = '/space/{spaceId}/invitation/link';

export const createSpaceInvitationLinkRoSchema = z.object({ role: roleSchema });
export type ICreateSpaceInvitationLinkRo = z.infer<typeof createSpaceInvitationLinkRoSchema>;

export const createSpaceInvitationLinkVoSchema = itemSpaceInvitationLinkVoSchema;
export type ICreateSpaceInvitationLinkVo = IItemSpaceInvitationLinkVo;

export const CreateSpaceInvitationLinkRoute = registerRoute({
  method: 'post',
  path: CREATE_SPACE_INVITATION_LINK,
  description: 'Create an invitation link to a space',
  request: { params: spaceParamsSchema, body: jsonBody(createSpaceInvitationLinkRoSchema) },
  responses: { 201: jsonResponse('The new link', createSpaceInvitationLinkVoSchema) },
  tags: ['space'],
});

interface ICreateSpaceInvitationLink {
  spaceId: string;
  createSpaceInvitationLinkRo: ICreateSpaceInvitationLinkRo;
}

export const createSpaceInvitationLink = async ({ spaceId, createSpaceInvitationLinkRo }: ICreateSpaceInvitationLink) =>
  apiClient.post<ICreateSpaceInvitationLinkVo>(
    urlBuilder(CREATE_SPACE_INVITATION_LINK, { spaceId }),
    createSpaceInvitationLinkRo,
  );
