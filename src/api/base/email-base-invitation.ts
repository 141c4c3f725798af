import type { z } from 'zod';

import { baseRolesSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import {
  emailSpaceInvitationRoSchema,
  emailSpaceInvitationVoSchema,
  type IEmailSpaceInvitationVo,
} from '../space/email-space-invitation';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const EMAIL_BASE_INVITATION = '/base/{baseId}/invitation/email';

export const emailBaseInvitationRoSchema = emailSpaceInvitationRoSchema.extend({ role: baseRolesSchema });
export type IEmailBaseInvitationRo = z.infer<typeof emailBaseInvitationRoSchema>;

export const emailBaseInvitationVoSchema = emailSpaceInvitationVoSchema;
export type IEmailBaseInvitationVo = IEmailSpaceInvitationVo;

export const EmailBaseInvitationRoute = registerRoute({
  method: 'post',
  path: EMAIL_BASE_INVITATION,
  title: 'Invite project collaborators by email',
  description: 'Invite people to a project by e-mail.',
  request: { params: baseParamsSchema, body: jsonBody(emailBaseInvitationRoSchema) },
  responses: { 201: jsonResponse('The invitations that were made', emailBaseInvitationVoSchema) },
  tags: ['base'],
});

interface IEmailBaseInvitation {
  baseId: string;
  emailBaseInvitationRo: IEmailBaseInvitationRo;
}

export const emailBaseInvitation = async ({ baseId, emailBaseInvitationRo }: IEmailBaseInvitation) =>
  apiClient.post<IEmailBaseInvitationVo>(urlBuilder(EMAIL_BASE_INVITATION, { baseId }), emailBaseInvitationRo);
