/*
 * Finds the space that a call names and checks the caller's role there against the action. It
 * either returns the stored space or throws, so callers need no check of their own on the result.
 */
import type { Action } from '@/core/access/action';
import { hasPermission } from '@/core/access/role-permission';
import { HttpErrorCode } from '@/core/http-error';

import { Refusal } from '../router';
import type { ISession } from '../sessions';
import { type ISpace, roleOf, spaces } from '../workspace';

interface ISpaceCall {
  params: { spaceId: string };
  session: ISession;
}

/** The space that a call names, if the caller may do this there. */
export function findPermittedSpace({ params, session }: ISpaceCall, action: Action): ISpace {
  const space = spaces.find(({ id }) => id === params.spaceId);
  const role = space && roleOf(space.roles, session.user.me.id);
  // An unknown space and one without a role for the caller give the same answer, so outsiders
  // aren't told which ids exist.
  if (!space || !role) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Space not found');
  if (!hasPermission(role, action))
    throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'You are not allowed to do this');
  return space;
}
