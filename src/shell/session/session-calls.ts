import { createMobileWebSessionCode, getMobileWebSessionUrl } from '@/api/auth/mobile';
import { signout } from '@/api/auth/signout';
import { type IUserMeVo, USER_ME, userMe } from '@/api/auth/user-me';
import { readCookies } from '@/device/page-storage';

import { useSessionStore } from './session-store';

/** The user whom the server has last named, and the cookies by which it knew them. */
let named: { id?: string; cookies?: string } = {};

const sessionCookies = () => readCookies(`${useSessionStore.getState().serverUrl}/api${USER_ME}`);

/** Reads the signed-in user. Fails if something else than an Orvane server has answered. */
export async function fetchMe(): Promise<IUserMeVo> {
  // Before the first answer, a phone has not loaded the part that keeps the cookies, and the whole client would wait for that.
  // No page can have changed them by then.
  const cookies = named.id && sessionCookies();
  const { data } = await userMe();
  if (!data?.id) throw new Error('This is not the answer of an Orvane server');
  named = { id: data.id, cookies: cookies ?? named.cookies };
  return data;
}

/** To be called only as long as no page inside the app can have changed the cookies. */
export const keepCookies = () => void (named.cookies ??= sessionCookies());

/** Whether the server would surely name this user again, as it would get the same cookies. In a browser nobody can tell. */
export function isStillNamed(userId: string): boolean | undefined {
  const cookies = named.cookies === undefined ? undefined : sessionCookies();
  return cookies === undefined ? undefined : cookies === named.cookies && named.id === userId;
}

/** The user may have changed what the server tells of them, and a phone has to ask again. */
export const doubtAnswer = () => void (named.cookies &&= '');

export const signOutRemote = async () => void (await signout());

/**
 * Makes an address that works once: a web view that opens it is signed in and then led to the page `redirect`. Only outside
 * callers need one.
 */
export async function createWebSessionUrl(serverUrl: string, redirect?: string): Promise<string> {
  const { data } = await createMobileWebSessionCode();
  return getMobileWebSessionUrl(serverUrl, data.code, redirect);
}
