/*
 * Lists, adds, changes and removes the collaborators of a space. The role map of the space is
 * edited in place, with no separate save. Each change first goes through openRoles, which checks
 * the permission and the caller's rank for a role to be given; the handler then checks the rank
 * against the role that is about to be replaced or removed. These checks come before the first
 * write, so a refusal leaves the map as it was.
 */
import { AddSpaceCollaboratorRoute } from '@/api/space/add-space-collaborator';
import { DeleteSpaceCollaboratorRoute } from '@/api/space/delete-space-collaborator';
import { ListSpaceCollaboratorRoute } from '@/api/space/get-space-collaborator-list';
import { UpdateSpaceCollaborateRoute } from '@/api/space/update-space-collaborator';
import { Role } from '@/core/access/role';
import { HttpErrorCode } from '@/core/http-error';

import { selectCollaborators, toCollaborators } from '../collaborators';
import { checkRank, findPermittedSpace, roleOf } from '../rights';
import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { type Roles } from '../workspace';

/** The roles of a space, for somebody who changes some of them. */
export function openRoles(call: { params: { spaceId: string }; session: Session }, ...given: Role[]) {
  const { roles } = findPermittedSpace(call, 'space|invite_email');
  // The assertion relies on findPermittedSpace having refused callers without a role in the space.
  const own = roleOf(roles, call.session.user.me.id)!;
  checkRank(own, ...given);
  return { roles, own };
}

/**
 * Looks for an owner other than the one being changed. With owners A and B, A may go because B
 * remains; with A alone, this throws.
 */
function keepAnOwner(roles: Roles, changedId: string) {
  if (Object.entries(roles).some(([id, role]) => role === Role.Owner && id !== changedId)) return;
  throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'A space needs an owner');
}

export const spaceCollaboratorAnswers = [
  answer(ListSpaceCollaboratorRoute, (call) => {
    const { roles } = findPermittedSpace(call, 'space|read');
    const page = selectCollaborators(toCollaborators(roles), call.query);
    return { ...page, uniqTotal: page.total };
  }),

  answer(AddSpaceCollaboratorRoute, (call) => {
    const { collaborators, role } = call.body;
    const { roles, own } = openRoles(call, role);
    // The whole group is checked before anybody is written. Somebody new has no role yet and gives
    // undefined here.
    checkRank(own, ...collaborators.map(({ principalId }) => roles[principalId]));
    for (const { principalId } of collaborators) roles[principalId] = role;
  }),

  answer(UpdateSpaceCollaborateRoute, (call) => {
    const { principalId, role } = call.body;
    const { roles, own } = openRoles(call, role);
    checkRank(own, roles[principalId]);
    // Giving the owner role can't leave the space without an owner, so only other roles need this
    // check.
    if (role !== Role.Owner) keepAnOwner(roles, principalId);
    roles[principalId] = role;
  }),

  answer(DeleteSpaceCollaboratorRoute, (call) => {
    const { principalId } = call.query;
    const { roles, own } = openRoles(call);
    checkRank(own, roles[principalId]);
    keepAnOwner(roles, principalId);
    delete roles[principalId];
  }),
];
