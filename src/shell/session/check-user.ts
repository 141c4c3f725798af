import type { IUserMeVo } from '@/api/auth/user-me';
import { CAN_PAGES_SIGN_IN } from '@/device/page-storage';

import { fetchMe, signOutRemote } from './session-calls';
import { useSessionStore } from './session-store';
import { isSignedIn, signedInId } from './signed-in-id';
import { dropSession, refreshUser, rememberUser } from './signed-in-user';
import { readStoredPrefs } from '../prefs/stored-prefs';

/** How often a page inside the app may have signed in somebody else, and how many of these times have been looked into. */
let doubts = 0;
let settled = 0;
/** Pages that are shown now. */
let shownPages = 0;

/** What follows when the server takes the client for another user than its own: what that one does would go to this account. */
export async function meetOtherUser(found: IUserMeVo) {
  // Another window of the browser has signed them in, at the user's wish.
  if (readStoredPrefs()?.lastUser?.id === found.id) return rememberUser(found);
  dropSession();
  // No browser lets the client delete the session's cookie, with which the next start would go on as the other one.
  await signOutRemote().catch(() => {});
}

/**
 * Asks who is signed in, and takes over what they have changed of their account elsewhere. A refusal ends the session, as that
 * of any other call does.
 */
export async function confirmUser() {
  const { user } = useSessionStore.getState();
  const about = doubts;
  const found = await fetchMe();
  settled = Math.max(settled, about);
  if (!isSignedIn(user?.id)) return;
  if (found.id !== user?.id) await meetOtherUser(found);
  // What was changed here meanwhile is newer than this answer.
  else if (useSessionStore.getState().user === user) refreshUser(found);
}

/** For when a page inside the app has loaded. It shares its cookies with the client, so it may have signed in somebody else. */
export async function checkUser() {
  doubts += 1;
  await confirmUser().catch(() => {});
}

/** For as long as a page is shown that strangers may have written, or a part of. Gives back what ends that. */
export function watchPage() {
  if (!CAN_PAGES_SIGN_IN) return undefined;
  shownPages += 1;
  return () => {
    shownPages -= 1;
    doubts += 1;
  };
}

export const isUserInDoubt = () => (settled < doubts || shownPages > 0) && signedInId() !== undefined;

/** What changes something on the server waits for this. When somebody else is signed in, that ends it with the session. */
export const sureOfUser = async () => void (isUserInDoubt() && (await confirmUser()));
