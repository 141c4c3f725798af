import type { IUserMeVo } from '@/api/auth/user-me';
import { deleteCookies } from '@/device/page-storage';

import { usePrefs } from '../prefs';
import { forgetAccountData, forgetDrafts, forgetDraftsOfOthers } from './account-data';
import { useSessionStore } from './session-store';

/** Adopts the user whom the server names. Nothing of another one stays. */
export function rememberUser(user: IUserMeVo) {
  const previous = useSessionStore.getState().user ?? usePrefs.getState().lastUser;
  if (previous && previous.id !== user.id) forgetAccountData();
  forgetDraftsOfOthers(user.id);
  useSessionStore.getState().setUser(user);
  usePrefs.getState().setLastUser(user);
}

/** Changes what the client knows of a user, unless somebody else is signed in by now, or nobody. */
export function changeUser(userId: string, change: (user: IUserMeVo) => Partial<IUserMeVo>): boolean {
  const { user } = useSessionStore.getState();
  if (user?.id !== userId) return false;
  rememberUser({ ...user, ...change(user) });
  return true;
}

/** Whether the user is where accounts are deleted: who leaves from there does not come back for their drafts. */
let isLastVisit = false;
export const setLastVisit = (last: boolean) => void (isLastVisit = last);

/** Ends the session on this device, as the server has done already. */
export function dropSession() {
  const { status, setUser } = useSessionStore.getState();
  // Several calls may bring the news. By the second one the login screen is up and has reads of its own.
  if (status === 'signedOut') return;
  setUser(undefined);
  deleteCookies();
  forgetAccountData();
  if (isLastVisit) forgetDrafts();
}

/** Ends the session at the user's wish. */
export function leaveSession() {
  dropSession();
  forgetDrafts();
}
