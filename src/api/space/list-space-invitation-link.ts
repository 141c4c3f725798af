import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const LIST_SPACE_INVITATION_LINK = '/space/{spaceId}/invitation/link';

export const itemSpaceInvitationLinkVoSchema = z.object({
  invitationId: z.string(),
  role: roleSchema.meta({ description: 'What those who come by the link become' }),
  inviteUrl: z.string(),
  invitationCode: z.string(),
  createdBy: z.string(),
  createdTime: z.string(),
});
export type IItemSpaceInvitationLinkVo = z.infer<typeof itemSpaceInvitationLinkVoSchema>;

export const listSpaceInvitationLinkVoSchema = z.array(itemSpaceInvitationLinkVoSchema);
export type IListSpaceInvitationLinkVo = z.infer<typeof listSpaceInvitationLinkVoSchema>;

export const ListSpaceInvitationLinkRoute = registerRoute({
  method: 'get',
  path: LIST_SPACE_INVITATION_LINK,
  description: 'List the invitation links of a space',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('The invitation links', listSpaceInvitationLinkVoSchema) },
  tags: ['space'],
});

export const listSpaceInvitationLink = async (spaceId: string) =>
  apiClient.get<IListSpaceInvitationLinkVo>(urlBuilder(LIST_SPACE_INVITATION_LINK, { spaceId }));
