/*
 * Answers the calls on invitations to a base, by link and by mail. Links are kept under the id of
 * the base, and the role they grant is checked through openRoles before a link is made or changed.
 * Invitations by mail work on the roles object that openRoles returns.
 */
import { CreateBaseInvitationLinkRoute } from '@/api/base/create-base-invitation-link';
import { DeleteBaseInvitationLinkRoute } from '@/api/base/delete-base-invitation-link';
import { EmailBaseInvitationRoute } from '@/api/base/email-base-invitation';
import { ListBaseInvitationLinkRoute } from '@/api/base/list-base-invitation-link';
import { UpdateBaseInvitationLinkRoute } from '@/api/base/update-base-invitation-link';
import type { IBaseRole } from '@/core/access/role';

import { addLink, findLink, inviteByMail, listLinks, removeLink } from '../invitation/links';
import { notifyOfInvitation } from '../notification/notifications';
import { personOf } from '../people';
import { answer } from '../router';
import { findBase } from '../workspace';
import { openRoles } from './collaborators';
import { findPermittedBase } from '../rights';

export const baseInvitationAnswers = [
  answer(ListBaseInvitationLinkRoute, (call) => listLinks<IBaseRole>(findPermittedBase(call, 'base|read').id)),

  answer(CreateBaseInvitationLinkRoute, (call) => {
    const { id } = findPermittedBase(call, 'base|invite_link');
    // Called for its check of the role against the caller's rank; the returned roles are not
    // needed.
    openRoles(call, call.body.role);
    return addLink(id, call.body.role, call.session.user.me.id, call.context);
  }),

  answer(UpdateBaseInvitationLinkRoute, (call) => {
    const { id } = findPermittedBase(call, 'base|invite_link');
    const { invitationId } = call.params;
    const { role } = call.body;
    openRoles(call, role);
    // Looked up under the base's id as well, so that the right to one base does not open the links
    // of another.
    findLink(id, invitationId).role = role;
    return { invitationId, role };
  }),

  answer(DeleteBaseInvitationLinkRoute, (call) =>
    removeLink(findPermittedBase(call, 'base|invite_link').id, call.params.invitationId),
  ),

  answer(EmailBaseInvitationRoute, (call) => {
    const { emails, role } = call.body;
    const roles = openRoles(call, role);
    for (const { id } of emails.map(personOf)) {
      // Comes before inviteByMail, which is handed the same roles: whoever has a role in the base
      // by now gets no notification.
      if (!roles[id]) notifyOfInvitation(id, call.session.user, findBase(call.params.baseId));
    }
    return inviteByMail(roles, emails, role);
  }),
];
