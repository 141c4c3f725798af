/*
 * Lists and changes who has which role in a base. The changes go through openRoles, which checks
 * the caller's right and rank and then hands out the base's own roles object, so that writing to
 * it changes the base at once. Roles inherited from the space are shown in the list but not
 * altered here.
 */
import { AddBaseCollaboratorRoute } from '@/api/base/add-base-collaborator';
import { DeleteBaseCollaboratorRoute } from '@/api/base/delete-base-collaborator';
import { ListBaseCollaboratorRoute } from '@/api/base/get-base-collaborator-list';
import { UpdateBaseCollaborateRoute } from '@/api/base/update-base-collaborator';
import { CollaboratorType } from '@/api/space/collaborator-type';
import type { Role } from '@/core/access/role';

import { selectCollaborators, toCollaborators } from '../collaborators';
import { checkRank, findPermittedBase, inheritedRoles, roleInBase } from '../rights';
import { answer } from '../router';
import type { Session } from '../sessions';

/** The roles of a base, for somebody who changes those of some people. */
export function openRoles(call: { params: { baseId: string }; session: Session }, role?: Role, ids: string[] = []) {
  const base = findPermittedBase(call, 'base|invite_email');
  const own = roleInBase(base, call.session.user.me.id)!;
  // Compares the caller's role with the new one and with those the people have now, where a role
  // in the base goes before an inherited one.
  checkRank(own, role, ...ids.map((id) => base.roles[id] ?? inheritedRoles(base)[id]));
  return base.roles;
}

export const baseCollaboratorAnswers = [
  answer(ListBaseCollaboratorRoute, (call) => {
    const base = findPermittedBase(call, 'base|read');
    const inherited = toCollaborators(inheritedRoles(base));
    return selectCollaborators([...inherited, ...toCollaborators(base.roles, CollaboratorType.Base)], call.query);
  }),

  answer(AddBaseCollaboratorRoute, (call) => {
    const { collaborators, role } = call.body;
    const ids = collaborators.map(({ principalId }) => principalId);
    const roles = openRoles(call, role, ids);
    // Runs after the check of the whole group, so one refusal leaves everybody's role as it was.
    for (const id of ids) roles[id] = role;
  }),

  answer(UpdateBaseCollaborateRoute, (call) => {
    const { principalId, role } = call.body;
    openRoles(call, role, [principalId])[principalId] = role;
  }),

  answer(DeleteBaseCollaboratorRoute, (call) => {
    const { principalId } = call.query;
    delete openRoles(call, undefined, [principalId])[principalId];
    // Deleting the base's own role leaves one inherited from the space untouched, so the id is
    // also noted as shut out.
    findPermittedBase(call, 'base|read').closedTo.push(principalId);
  }),
];
