import { configureApiClient } from '../http-client';
import { usePrefs } from '../prefs';
import { DEFAULT_SERVER_URL, isValidServerUrl, normalizeServerUrl } from '../server-url';
import { probeSession } from './probe-session';
import { useSessionStore } from './session-store';

/** The server is asked only after this time, so that the first screen is drawn from stored data before. */
const FIRST_SCREEN_MS = 100;
/** After this time, the user is told that the server does not answer, and can choose another one. */
const PATIENCE_MS = 5000;

/** Continues as the last user, before anything is drawn. What the server says about the session comes later. */
export function restoreSession() {
  const { serverUrl: stored, lastUser } = usePrefs.getState();
  const serverUrl = isValidServerUrl(stored) ? normalizeServerUrl(stored) : DEFAULT_SERVER_URL;
  const { setServerUrl, setUser } = useSessionStore.getState();
  // Without a server nobody can be signed in. The login screen asks for a server.
  if (!serverUrl) return setUser(undefined);
  configureApiClient(serverUrl);
  setServerUrl(serverUrl);
  if (lastUser) setUser(lastUser);
}

/** Asks the server who is signed in. */
export async function bootstrapSession(isCancelled: () => boolean) {
  const { serverUrl, user: lastUser } = useSessionStore.getState();
  if (!serverUrl) return;
  if (lastUser) {
    await new Promise((resolve) => setTimeout(resolve, FIRST_SCREEN_MS));
    // In the meantime somebody has signed out or in, so the answer is no longer needed.
    if (useSessionStore.getState().user !== lastUser) return;
  }
  const impatience = setTimeout(() => {
    const { status, setStatus } = useSessionStore.getState();
    if (status === 'loading') setStatus('unreachable');
  }, PATIENCE_MS);
  await probeSession(isCancelled, Boolean(lastUser));
  clearTimeout(impatience);
}
