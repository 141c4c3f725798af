import { configureApiClient } from '../http-client';
import { usePrefs } from '../prefs';
import { DEFAULT_SERVER_URL, isValidServerUrl, normalizeServerUrl } from '../server-url';
import { probeSession } from './probe-session';
import { useSessionStore } from './session-store';

/** Asking the server waits until the first screen has been drawn from what is stored. */
const FIRST_SCREEN_MS = 100;
/** After this the user learns whom the client waits for, and can go elsewhere. */
const PATIENCE_MS = 5000;

/** Goes on as the last user, before anything is drawn and whatever the server says later. */
export function restoreSession() {
  const { serverUrl: stored, lastUser } = usePrefs.getState();
  const serverUrl = isValidServerUrl(stored) ? normalizeServerUrl(stored) : DEFAULT_SERVER_URL;
  const { setServerUrl, setUser } = useSessionStore.getState();
  // Without a server there is nobody to ask: the login screen wants one named.
  if (!serverUrl) return setUser(undefined);
  configureApiClient(serverUrl);
  setServerUrl(serverUrl);
  if (lastUser) setUser(lastUser);
}

/** Finds out who is signed in. */
export async function bootstrapSession(isCancelled: () => boolean) {
  const { serverUrl, user: lastUser } = useSessionStore.getState();
  if (!serverUrl) return;
  if (lastUser) {
    await new Promise((resolve) => setTimeout(resolve, FIRST_SCREEN_MS));
    // Whoever signed out or in meanwhile needs no answer about this one.
    if (useSessionStore.getState().user !== lastUser) return;
  }
  const impatience = setTimeout(() => {
    const { status, setStatus } = useSessionStore.getState();
    if (status === 'loading') setStatus('unreachable');
  }, PATIENCE_MS);
  await probeSession(isCancelled, Boolean(lastUser));
  clearTimeout(impatience);
}
