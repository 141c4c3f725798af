import type { Context } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';

import { getRandomString } from '@/core/random';

import { atStart } from './at-start';
import { type IUser, users } from './users';

export interface ISession {
  id: string;
  user: IUser;
}

const COOKIE = 'orvane_session';
const sessions = new Map<string, ISession>();
atStart(() => sessions.clear());

function findTokenSession(context: Context): ISession | undefined {
  const [, token] = /^Bearer (.+)$/.exec(context.req.header('Authorization') ?? '') ?? [];
  const user = token && users.find((one) => one.token === token);
  return user ? { id: token, user } : undefined;
}

export const findSession = (context: Context) =>
  sessions.get(getCookie(context, COOKIE) ?? '') ?? findTokenSession(context);

export function startSession(context: Context, user: IUser) {
  const session = { id: getRandomString(32), user };
  sessions.set(session.id, session);
  setCookie(context, COOKIE, session.id, { path: '/', httpOnly: true, sameSite: 'Lax', maxAge: 30 * 24 * 3600 });
}

export function endSession(context: Context) {
  sessions.delete(getCookie(context, COOKIE) ?? '');
  deleteCookie(context, COOKIE, { path: '/' });
}
