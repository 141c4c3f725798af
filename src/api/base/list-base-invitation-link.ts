import { z } from 'zod';

import { baseRolesSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { itemSpaceInvitationLinkVoSchema } from '../space/list-space-invitation-link';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const LIST_BASE_INVITATION_LINK = '/base/{baseId}/invitation/link';

export const itemBaseInvitationLinkVoSchema = itemSpaceInvitationLinkVoSchema.omit({ role: true }).extend({
  role: baseRolesSchema.meta({ description: 'What those who come by the link become' }),
});
export type IItemBaseInvitationLinkVo = z.infer<typeof itemBaseInvitationLinkVoSchema>;

export const listBaseInvitationLinkVoSchema = z.array(itemBaseInvitationLinkVoSchema);
export type IListBaseInvitationLinkVo = z.infer<typeof listBaseInvitationLinkVoSchema>;

export const ListBaseInvitationLinkRoute = registerRoute({
  method: 'get',
  path: LIST_BASE_INVITATION_LINK,
  title: 'List project invitation links',
  description: 'List the invitation links of a project.',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('The invitation links', listBaseInvitationLinkVoSchema) },
  tags: ['base'],
});

export const listBaseInvitationLink = async (baseId: string) =>
  apiClient.get<IListBaseInvitationLinkVo>(urlBuilder(LIST_BASE_INVITATION_LINK, { baseId }));
