import type { IUserMeVo } from '@/api/auth/user-me';
import { deleteCookies } from '@/device/page-storage';

import { usePrefs } from '../prefs';
import { forgetAccountData, forgetDrafts, forgetDraftsOfOthers } from './account-data';
import { useSessionStore } from './session-store';

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/**
 * Fills in what a server may leave out. The settings screen shows all of it, and must not fail, because the user signs out
 * there.
 */
const readUser = (user: IUserMeVo): IUserMeVo => ({
  ...user,
  name: textOf(user.name),
  email: textOf(user.email),
  notifyMeta: { ...user.notifyMeta },
});

/**
 * Takes over the user whom the server names. If that is somebody else than before, everything of the former account is
 * deleted.
 */
export function rememberUser(named: IUserMeVo) {
  const user = readUser(named);
  const previous = useSessionStore.getState().user ?? usePrefs.getState().lastUser;
  if (previous && previous.id !== user.id) forgetAccountData();
  forgetDraftsOfOthers(user.id);
  useSessionStore.getState().setUser(user);
  usePrefs.getState().setLastUser(user);
}

/** Changes what the client knows of a user. Does nothing if that user is no longer signed in. */
export function changeUser(userId: string, change: (user: IUserMeVo) => Partial<IUserMeVo>): boolean {
  const { user } = useSessionStore.getState();
  if (user?.id !== userId) return false;
  rememberUser({ ...user, ...change(user) });
  return true;
}

/** The address of a picture without the number that was added when the picture was changed here. */
const pictureOf = (address?: string | null) => address?.replace(/([?&])v=\d+(&|$)/, '$1').replace(/[?&]$/, '');

/** Takes over what the user has changed on another device. */
export function refreshUser(found: IUserMeVo) {
  const { user } = useSessionStore.getState();
  const avatar = pictureOf(found.avatar) === pictureOf(user?.avatar) ? user?.avatar : found.avatar;
  const now = { ...readUser(found), avatar };
  // A new object would draw everything again that shows the user, so the old one stays if nothing has changed.
  if (JSON.stringify(now) !== JSON.stringify(user)) rememberUser(now);
}

/** Whether the user is on the page where accounts are deleted. Who leaves from there will not come back for their drafts. */
let isLastVisit = false;
export const setLastVisit = (last: boolean) => void (isLastVisit = last);

/** Ends the session on this device, after the server has ended it. */
export function dropSession() {
  const { status, setUser } = useSessionStore.getState();
  // Several calls may report the end of the session. When the second one does, the login screen is already open, and what it
  // has read must stay.
  if (status === 'signedOut') return;
  setUser(undefined);
  deleteCookies();
  forgetAccountData();
  if (isLastVisit) forgetDrafts();
}

/** Ends the session because the user wants that. Their drafts are deleted, too. */
export function leaveSession() {
  dropSession();
  forgetDrafts();
}
