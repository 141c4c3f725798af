import { hydrateDrafts } from '../drafts';
import { configureApiClient } from '../http-client';
import { waitForPrefs } from '../prefs';
import { DEFAULT_SERVER_URL, isValidServerUrl, normalizeServerUrl } from '../server-url';
import { probeSession } from './probe-session';
import { useSessionStore } from './session-store';

/** Asking the server waits until the first screen has been drawn from what is stored. */
const FIRST_SCREEN_MS = 100;

/** Finds out who is signed in. The last user is shown at once, whatever the server says later. */
export async function bootstrapSession(isCancelled: () => boolean) {
  const drafts = hydrateDrafts();
  const { serverUrl: stored, lastUser } = await waitForPrefs();
  const serverUrl = isValidServerUrl(stored) ? normalizeServerUrl(stored) : DEFAULT_SERVER_URL;
  if (serverUrl) configureApiClient(serverUrl);
  // A composer reads its draft when it mounts, so no screen may come before them.
  await drafts;
  if (isCancelled()) return;

  const { setServerUrl, setUser } = useSessionStore.getState();
  // Without a server there is nobody to ask: the login screen wants one named.
  if (!serverUrl) return setUser(undefined);
  setServerUrl(serverUrl);
  if (lastUser) {
    setUser(lastUser);
    await new Promise((resolve) => setTimeout(resolve, FIRST_SCREEN_MS));
    // Whoever signed out or in meanwhile needs no answer about this one.
    if (useSessionStore.getState().user !== lastUser) return;
  }
  await probeSession(isCancelled, Boolean(lastUser));
}
