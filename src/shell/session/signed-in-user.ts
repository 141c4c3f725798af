import type { IUserMeVo } from '@/api/auth/user-me';

import { usePrefs } from '../prefs';
import { forgetAccountData } from './account-data';
import { useSessionStore } from './session-store';

/** Adopts the user whom the server names. Nothing of another one stays. */
export function rememberUser(user: IUserMeVo) {
  const previous = useSessionStore.getState().user ?? usePrefs.getState().lastUser;
  if (previous && previous.id !== user.id) forgetAccountData();
  useSessionStore.getState().setUser(user);
  usePrefs.getState().setLastUser(user);
}

/** Ends the session on this device. */
export function dropSession() {
  const { status, setUser } = useSessionStore.getState();
  // Several calls may bring the news. By the second one the login screen is up and has reads of its own.
  if (status === 'signedOut') return;
  setUser(undefined);
  forgetAccountData();
}
