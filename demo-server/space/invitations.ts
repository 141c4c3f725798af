/*
 * Manages the invitation links of a space and invites people by mail. Listing links asks for read
 * access and changing them for the link permission. Requests that hand out a role also go through
 * openRoles, which checks the caller's rank against that role before anything is written.
 */
import { CreateSpaceInvitationLinkRoute } from '@/api/space/create-space-invitation-link';
import { DeleteSpaceInvitationLinkRoute } from '@/api/space/delete-space-invitation-link';
import { EmailInvitationRoute } from '@/api/space/email-space-invitation';
import { ListSpaceInvitationLinkRoute } from '@/api/space/list-space-invitation-link';
import { UpdateSpaceInvitationLinkRoute } from '@/api/space/update-space-invitation-link';

import { addLink, findLink, inviteByMail, listLinks, removeLink } from '../invitation/links';
import { answer } from '../router';
import { openRoles } from './collaborators';
import { findPermittedSpace } from '../rights';

export const spaceInvitationAnswers = [
  answer(ListSpaceInvitationLinkRoute, (call) => listLinks(findPermittedSpace(call, 'space|read').id)),

  answer(CreateSpaceInvitationLinkRoute, (call) => {
    const { id } = findPermittedSpace(call, 'space|invite_link');
    // Called for its checks alone, before a link exists. It asks for the mail permission too, so
    // creating a link or changing its role needs both.
    openRoles(call, call.body.role);
    return addLink(id, call.body.role, call.session.user.me.id, call.context);
  }),

  answer(UpdateSpaceInvitationLinkRoute, (call) => {
    const { id } = findPermittedSpace(call, 'space|invite_link');
    const { invitationId } = call.params;
    const { role } = call.body;
    openRoles(call, role);
    // Only the role is written, so the link keeps its id.
    findLink(id, invitationId).role = role;
    return { invitationId, role };
  }),

  answer(DeleteSpaceInvitationLinkRoute, (call) =>
    removeLink(findPermittedSpace(call, 'space|invite_link').id, call.params.invitationId),
  ),

  answer(EmailInvitationRoute, (call) => {
    const { emails, role } = call.body;
    // The mail permission, checked in openRoles, is enough here.
    return inviteByMail(openRoles(call, role).roles, emails, role);
  }),
];
