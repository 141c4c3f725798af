import type { IUserMeVo } from '@/api/auth/user-me';
import { deleteCookies } from '@/device/page-storage';

import { usePrefs } from '../prefs';
import { forgetAccountData, forgetDrafts, forgetDraftsOfOthers } from './account-data';
import { useSessionStore } from './session-store';

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** A server may say nothing of what it does not know, and the settings, where one signs out, show all of this. */
const readUser = (user: IUserMeVo): IUserMeVo => ({
  ...user,
  name: textOf(user.name),
  email: textOf(user.email),
  notifyMeta: { ...user.notifyMeta },
});

/** Adopts the user whom the server names. Nothing of another one stays. */
export function rememberUser(named: IUserMeVo) {
  const user = readUser(named);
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

/** Without the number that tells a picture that was changed here from the one before it. */
const pictureOf = (address?: string | null) => address?.replace(/([?&])v=\d+(&|$)/, '$1').replace(/[?&]$/, '');

/** Takes over what the signed-in user has changed elsewhere. */
export function refreshUser(found: IUserMeVo) {
  const { user } = useSessionStore.getState();
  const avatar = pictureOf(found.avatar) === pictureOf(user?.avatar) ? user?.avatar : found.avatar;
  const now = { ...readUser(found), avatar };
  // Whatever shows the user is drawn again for another record.
  if (JSON.stringify(now) !== JSON.stringify(user)) rememberUser(now);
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
