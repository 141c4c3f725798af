import type { Action } from '@/core/access/action';
import { hasPermission } from '@/core/access/role-permission';
import { HttpErrorCode } from '@/core/http-error';

import { Refusal } from './router';
import type { ISession } from './sessions';
import { findBase, type IBase, roleInBase } from './workspace';

interface IBaseCall {
  params: { baseId: string };
  session: ISession;
}

/** The base that a call names in its path, if the caller may do this there. */
export function findPermittedBase({ params, session }: IBaseCall, action: Action): IBase {
  const base = findBase(params.baseId);
  const role = roleInBase(base, session.user.me.id);
  if (role && hasPermission(role, action)) return base;
  throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'You are not allowed to do this');
}
