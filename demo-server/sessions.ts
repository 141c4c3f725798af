/*
 * Keeps the sessions of the demo server in memory, as a map from cookie secret to session, next to
 * a log of sign-ins. Signing in writes to both and sets the cookie; later calls find their session
 * by that cookie, or by a Bearer token if no cookie matches. The secret is only the key of the
 * map, while lists and revocations work with the session's own id. Signing out or revoking removes
 * the map entry and leaves the log as it was.
 */
import type { Context } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';
import type { IncomingMessage } from 'node:http';

import type { ILoginLogVo } from '@/api/session/login-log';
import type { IUserSessionLoginMethod, IUserSessionVo } from '@/api/session/user-session';
import { getRandomString } from '@/core/random';

import { atStart } from './at-start';
import { describeDevice } from './describe-device';
import { type User, users } from './users';

/** A device on which a user is signed in. Its id is known to the user; what the device shows is not. */
export interface Session extends Omit<IUserSessionVo, 'current'> {
  user: User;
}

type SignIn = Omit<ILoginLogVo, 'active'> & { userId: string };

const COOKIE = 'orvane_session';
const DAY_MS = 24 * 3_600_000;

/** The sessions by their cookies. */
const sessions = new Map<string, Session>();
/** The newest first. */
const signIns: SignIn[] = [];

const daysAgo = (days: number) => new Date(Date.now() - days * DAY_MS).toISOString();

/** Other devices of the demo user, and what they did lately. */
atStart(() => {
  sessions.clear();
  // Empties the array in place, since the functions below all read this one constant.
  signIns.splice(0);
  const [user] = users;
  const phone = describeDevice('Android 14', 'mobile/0.9.2');
  const laptop = describeDevice('Mac OS X Safari/17');
  const seeds: Omit<Session, 'user'>[] = [
    { id: 'phone', device: phone, loginMethod: 'mobile', ip: '203.0.113.24', lastActiveTime: daysAgo(0.1) },
    { id: 'laptop', device: laptop, loginMethod: 'google', ip: '2001:db8::8a2e:370:7334', lastActiveTime: daysAgo(3) },
    { id: 'tablet', device: { type: 'tablet', os: 'iPadOS' }, loginMethod: 'sso', lastActiveTime: daysAgo(12) },
    { id: 'old', device: { type: 'unknown' } },
  ];
  for (const seed of seeds) {
    // A seed without a last activity, here 'old', gets no creation time either.
    const createdTime = seed.lastActiveTime && daysAgo(20);
    sessions.set(getRandomString(32), { ...seed, createdTime, user });
  }
  // Entry 4 takes seed 4 % 3 = 1, the laptop, and is dated 0.5 + 4 * 0.55 = 2.7 days ago. The age
  // grows with the count, so pushing at the end keeps the newest first.
  for (let count = 0; count < 50; count += 1) {
    const { id: sessionId, device, loginMethod, ip } = seeds[count % 3];
    // From count 3 on, this is spread last and blanks the session id, so only the first three
    // entries can match a live session. Below that it is false, which spreads to nothing.
    const ended = count > 2 && { sessionId: undefined };
    const entry = { id: `login${count}`, userId: user.me.id, createdTime: daysAgo(0.5 + count * 0.55) };
    signIns.push({ ...entry, sessionId, device, loginMethod, ip, ...ended });
  }
});

/**
 * The session is built anew for each call and never stored, so it appears in no list and
 * revokeSessions can't end it.
 */
function findTokenSession(context: Context): Session | undefined {
  const [, token] = /^Bearer (.+)$/.exec(context.req.header('Authorization') ?? '') ?? [];
  const user = token && users.find((one) => one.token === token);
  return user ? { id: 'token', user, device: { type: 'unknown' } } : undefined;
}

export function findSession(context: Context): Session | undefined {
  const session = sessions.get(getCookie(context, COOKIE) ?? '');
  // Changes the stored object itself, so the device list shows the new time without another write.
  if (session) session.lastActiveTime = new Date().toISOString();
  return session ?? findTokenSession(context);
}

export function startSession(context: Context, user: User, loginMethod: IUserSessionLoginMethod = 'password') {
  // The Node request may be missing from the environment; the address is then left undefined.
  const { incoming } = (context.env ?? {}) as { incoming?: IncomingMessage };
  const userAgent = context.req.header('User-Agent');
  const session: Session = {
    id: getRandomString(16),
    user,
    device: describeDevice(userAgent, context.req.header('X-Orvane-Client')),
    loginMethod,
    ip: incoming?.socket.remoteAddress,
    userAgent,
    createdTime: new Date().toISOString(),
    lastActiveTime: new Date().toISOString(),
  };
  // The device signs in again, so its former session ends.
  sessions.delete(getCookie(context, COOKIE) ?? '');
  const secret = getRandomString(32);
  sessions.set(secret, session);
  const { id: sessionId, device, ip, createdTime = '' } = session;
  signIns.unshift({ id: getRandomString(16), userId: user.me.id, sessionId, device, loginMethod, ip, createdTime });
  setCookie(context, COOKIE, secret, { path: '/', httpOnly: true, sameSite: 'Lax', maxAge: 30 * 24 * 3600 });
}

export function endSession(context: Context) {
  sessions.delete(getCookie(context, COOKIE) ?? '');
  // The path has to match the one the cookie was set with, or the browser keeps the cookie.
  deleteCookie(context, COOKIE, { path: '/' });
}

export const listSessions = (userId: string) => [...sessions.values()].filter(({ user }) => user.me.id === userId);

/** Ends all sessions of a user that fit, and gives their number. */
export function revokeSessions(userId: string, fits: (session: Session) => boolean): number {
  // The matches are collected before anything is deleted, which also gives the count to return.
  const revoked = [...sessions].filter(([, session]) => session.user.me.id === userId && fits(session));
  for (const [secret] of revoked) sessions.delete(secret);
  return revoked.length;
}

export const listSignIns = (userId: string) => signIns.filter((signIn) => signIn.userId === userId);
