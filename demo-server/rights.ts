import type { Action } from '@/core/access/action';
import { type Role, RoleLevel } from '@/core/access/role';
import { hasPermission } from '@/core/access/role-permission';
import { HttpErrorCode } from '@/core/http-error';

import { departmentPath } from './departments';
import { listPeople } from './people';
import { Refusal } from './router';
import type { Session } from './sessions';
import { findBase, type Base, type Roles, type Space, spaces } from './workspace';

/** The role of a user: the one given to them, or else the highest of those given to their departments. */
export function roleOf(roles: Roles, userId: string): Role | undefined {
  if (roles[userId]) return roles[userId];
  const path = departmentPath(listPeople().find(({ id }) => id === userId)?.departmentId);
  return RoleLevel.find((role) => path.some(({ id }) => roles[id] === role));
}

/** The roles in a base that come from its space. A base can be closed to some people of the space. */
export function inheritedRoles({ spaceId, roles, closedTo }: Base): Roles {
  const inSpace = spaces.find(({ id }) => id === spaceId)?.roles ?? {};
  return Object.fromEntries(Object.entries(inSpace).filter(([id]) => !roles[id] && !closedTo.includes(id)));
}

export const roleInBase = (base: Base, userId: string): Role | undefined =>
  roleOf({ ...inheritedRoles(base), ...base.roles }, userId);

export const rank = (role: Role) => RoleLevel.indexOf(role);

/** Nobody gives, changes or takes a role above their own. */
export function checkRank(own: Role, ...touched: (Role | undefined)[]) {
  if (touched.some((role) => role && rank(role) < rank(own))) {
    throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'Your role does not allow this');
  }
}

interface BaseCall {
  params: { baseId: string };
  session: Session;
}

/** The base that a call names in its path, if the caller may do this there. */
export function findPermittedBase({ params, session }: BaseCall, action: Action): Base {
  const base = findBase(params.baseId);
  const role = roleInBase(base, session.user.me.id);
  if (role && hasPermission(role, action)) return base;
  throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'You are not allowed to do this');
}

interface SpaceCall {
  params: { spaceId: string };
  session: Session;
}

/** The space that a call names, if the caller may do this there. */
export function findPermittedSpace({ params, session }: SpaceCall, action: Action): Space {
  const space = spaces.find(({ id }) => id === params.spaceId);
  const role = space && roleOf(space.roles, session.user.me.id);
  if (!space || !role) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Space not found');
  if (!hasPermission(role, action))
    throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'You are not allowed to do this');
  return space;
}
