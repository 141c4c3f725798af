/*
 * Lists the spaces in which the caller has a role, and creates new ones with the caller as their
 * sole owner.
 */
import { CreateSpaceRoute } from '@/api/space/create-space';
import { GetSpaceListRoute } from '@/api/space/get-space-list';
import { Role } from '@/core/access/role';

import { roleOf } from '../rights';
import { answer } from '../router';
import { addSpace, spaces } from '../workspace';

export const spaceAnswers = [
  answer(GetSpaceListRoute, ({ session }) =>
    spaces.flatMap(({ id, name, roles }) => {
      const role = roleOf(roles, session.user.me.id);
      // The empty array makes flatMap drop a space in which the caller has no role.
      return role ? [{ id, name, role }] : [];
    }),
  ),

  answer(CreateSpaceRoute, ({ body, session }) => {
    const { id, name } = addSpace(body.name ?? 'Space', { [session.user.me.id]: Role.Owner });
    return { id, name };
  }),
];
