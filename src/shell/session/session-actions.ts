import { getErrorStatus } from '../error-message';
import { configureApiClient } from '../http-client';
import { i18n } from '../i18n/i18n';
import { usePrefs } from '../prefs';
import { claimDevice, getClaimedDevice, releaseDevice } from '../push-device';
import { isHostedServer, isValidServerUrl, normalizeServerUrl } from '../server-url';
import { signInWithBrowser } from './browser-sign-in';
import { invalidServer } from './invalid-server';
import { probeSession } from './probe-session';
import { fetchMe, signOutRemote } from './session-calls';
import { useSessionStore } from './session-store';
import type { SignInProvider } from './sign-in-route';
import { leaveSession, rememberUser } from './signed-in-user';
import { track } from '../telemetry/track';

const session = () => useSessionStore.getState();

/** The time for which a user who signs out waits for each of the two calls. */
const GOODBYE_MS = 8000;

const inTime = (call: Promise<void>) =>
  Promise.race([
    call,
    new Promise<void>((_, reject) => setTimeout(reject, GOODBYE_MS, new Error(i18n.t('session.unreachableTitle')))),
  ]);

async function signOut() {
  await inTime(releaseDevice()).catch(() => {});
  await inTime(signOutRemote()).catch((error) => {
    // The session may have ended by itself in the meantime, which cancels the call.
    if (getErrorStatus(error) !== 401 && session().status === 'signedIn') throw error;
  });
  track('sign_out');
  leaveSession();
}

async function changeServerUrl(text: string): Promise<string> {
  const serverUrl = normalizeServerUrl(text);
  if (!serverUrl || !isValidServerUrl(text)) throw invalidServer();
  if (serverUrl === session().serverUrl) return serverUrl;
  if (session().status === 'signedIn') await signOut().catch(leaveSession);
  usePrefs.getState().setServerUrl(serverUrl);
  // This comes first, because a listener of the store may send a request to the new server at once.
  configureApiClient(serverUrl);
  session().setServerUrl(serverUrl);
  track('server_changed', { hosted: isHostedServer(serverUrl) });
  return serverUrl;
}

export const sessionActions = {
  /** Without a provider, the user chooses one on the server's page. */
  async signInWithBrowser(provider?: SignInProvider) {
    const user = await signInWithBrowser(session().serverUrl, provider, 'android');
    rememberUser(user);
    track('sign_in_completed', { method: provider ?? 'browser' });
    return user;
  },

  /** Takes over the session that the server's login page has left in the cookies. */
  async refreshSession() {
    const user = await fetchMe();
    rememberUser(user);
    track('sign_in_completed', { method: 'web' });
    return user;
  },

  /** Asks an unreachable server again, because the user wants that. */
  retryBootstrap() {
    const { serverUrl } = session();
    return probeSession(() => session().status !== 'unreachable' || session().serverUrl !== serverUrl);
  },

  /** Stops waiting for an unreachable server, and opens the login screen. */
  dismissToLogin: () => session().setUser(undefined),

  /**
   * Leaves a server whose login screen can't be drawn. The user has to name another server before the client sends any
   * request.
   */
  leaveServer() {
    session().setServerUrl('');
    session().setUser(undefined);
  },

  clearLocalSession: leaveSession,

  async signOut() {
    const device = getClaimedDevice();
    await signOut().catch((error) => {
      // The user is still signed in, so this device has to get their notifications again.
      if (device) void claimDevice(device);
      throw error;
    });
  },

  changeServerUrl,
};
