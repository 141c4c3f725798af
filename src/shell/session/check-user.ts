import type { IUserMeVo } from '@/api/auth/user-me';

import { fetchMe, isStillNamed, keepCookies, signOutRemote } from './session-calls';
import { sessionSignal } from './session-signal';
import { useSessionStore } from './session-store';
import { signedInId } from './signed-in-id';
import { dropSession, refreshUser, rememberUser } from './signed-in-user';
import { usePrefs } from '../prefs';
import { readStoredPrefs } from '../prefs/stored-prefs';

/**
 * `doubts` counts how often a page inside the app may have signed in somebody else. `settled` is the number of these cases
 * that have been checked.
 */
let doubts = 0;
let settled = 0;
/** The number of open pages that strangers may have written. */
let shownPages = 0;

/**
 * Ends the session when the server takes the client for another user. Otherwise everything that the user does would go to that
 * account.
 */
export async function meetOtherUser(found: IUserMeVo) {
  // The user has signed in as this person in another window of the browser, which has stored what they have chosen since.
  if (readStoredPrefs()?.lastUser?.id === found.id) {
    rememberUser(found);
    return usePrefs.setState({ ...readStoredPrefs() });
  }
  dropSession();
  // In a browser, the client can't delete the cookie of the session. Without signing out, the next start would continue as the
  // other user.
  await signOutRemote().catch(() => {});
}

/**
 * Asks the server who is signed in, and takes over what the user has changed on another device. If the server refuses, the
 * session ends, as with any other call.
 */
export async function confirmUser() {
  const { user } = useSessionStore.getState();
  const session = sessionSignal();
  const about = doubts;
  const found = await fetchMe();
  settled = Math.max(settled, about);
  if (!user || session.aborted) return;
  if (found.id !== user.id) await meetOtherUser(found);
  // What was changed here meanwhile is newer than this answer.
  else if (useSessionStore.getState().user === user) refreshUser(found);
}

/**
 * Has to be called when a page inside the app has loaded. The page shares its cookies with the client, so it may have signed
 * in somebody else.
 */
export async function checkUser() {
  doubts += 1;
  await sureOfUser().catch(() => {});
}

/**
 * Has to be called when a page opens that strangers may have written, even in part. Gives a function to call when the page
 * closes.
 */
export function watchPage() {
  shownPages += 1;
  return () => {
    shownPages -= 1;
    doubts += 1;
  };
}

/** On a phone, the cookies tell it alone: a page that is loaded before anybody has opened it may have changed them, too. */
export function isUserInDoubt(): boolean {
  const userId = signedInId();
  return userId !== undefined && !(isStillNamed(userId) ?? (settled === doubts && shownPages === 0));
}

/**
 * Has to be called before the first hosted page runs, which may change the cookies. The page of an app may have done so before:
 * then only the server can tell whose they are.
 */
export const noteCookies = () => void (isUserInDoubt() || keepCookies());

/**
 * Every change on the server has to wait for this. If somebody else is signed in, it ends the session, and with it the change.
 */
export const sureOfUser = async () => void (isUserInDoubt() && (await confirmUser()));
