/*
 * Answers the calls that list, read, create, delete and reorder bases. The lists start from the
 * bases the user reaches, while a call on a single base or space first passes findPermittedBase or
 * findPermittedSpace with the right it needs. What these return is handed straight to the next
 * step.
 */
import { CreateBaseRoute } from '@/api/base/create-base';
import { DeleteBaseRoute } from '@/api/base/delete-base';
import { GetBaseRoute } from '@/api/base/get-base';
import { GetBaseAllRoute } from '@/api/base/get-base-all';
import { GetBasePermissionRoute } from '@/api/base/get-base-permission';
import { updateBasePersonalOrderRoute } from '@/api/base/update-base-personal-order';
import { GetBaseListRoute } from '@/api/space/get-base-list';
import { getBasePermission } from '@/core/access/role-permission';

import { answer } from '../router';
import { addBase } from '../workspace';
import { listReachableBases, toBaseItem } from './base-item';
import { moveBase, orderPersonally } from './personal-order';
import { removeBase } from './remove-base';
import { findPermittedBase, findPermittedSpace, roleInBase } from '../rights';

function listBases(userId: string, orderBy = 'space') {
  const reachable = listReachableBases(userId);
  // An order other than "personal" leaves the bases as the workspace holds them.
  const ordered = orderBy === 'personal' ? orderPersonally(reachable, userId) : reachable;
  return ordered.map((base) => toBaseItem(base, userId));
}

export const baseAnswers = [
  answer(GetBaseAllRoute, ({ query, session }) => listBases(session.user.me.id, query.orderBy)),

  answer(GetBaseListRoute, (call) => {
    const { id } = findPermittedSpace(call, 'space|read');
    // Filtering comes after the ordering and keeps it.
    return listBases(call.session.user.me.id, call.query.orderBy).filter(({ spaceId }) => spaceId === id);
  }),

  answer(GetBaseRoute, (call) => toBaseItem(findPermittedBase(call, 'base|read'), call.session.user.me.id)),

  answer(GetBasePermissionRoute, (call) =>
    getBasePermission(roleInBase(findPermittedBase(call, 'base|read'), call.session.user.me.id)!),
  ),

  answer(CreateBaseRoute, ({ body, session }) => {
    // The space is named in the body here, so the body takes the place of the params.
    const { id: spaceId } = findPermittedSpace({ params: body, session }, 'base|create');
    // The order of the spread matters: a name in the body replaces "Base", while spaceId and
    // createdBy come last and cannot be set by the body.
    const { id, name } = addBase({ name: 'Base', ...body, spaceId, createdBy: session.user.me.id });
    return { id, name, spaceId };
  }),

  answer(DeleteBaseRoute, (call) => removeBase(findPermittedBase(call, 'base|delete'))),

  answer(updateBasePersonalOrderRoute, (call) =>
    moveBase(findPermittedBase(call, 'base|read'), call.session.user.me.id, call.body),
  ),
];
