import { getErrorStatus } from '../error-message';
import { configureApiClient } from '../http-client';
import { i18n } from '../i18n/i18n';
import { usePrefs } from '../prefs';
import { claimDevice, getClaimedDevice, releaseDevice } from '../push-device';
import { isHostedServer, isValidServerUrl, normalizeServerUrl } from '../server-url';
import { signInWithBrowser } from './browser-sign-in';
import { probeSession } from './probe-session';
import { fetchMe, signOutRemote } from './session-calls';
import { useSessionStore } from './session-store';
import type { SignInProvider } from './sign-in-route';
import { leaveSession, rememberUser } from './signed-in-user';
import { track } from '../telemetry/track';

const session = () => useSessionStore.getState();

/** How long somebody who leaves waits for each of the two calls. */
const GOODBYE_MS = 8000;

const inTime = (call: Promise<void>) =>
  Promise.race([
    call,
    new Promise<void>((_, reject) => setTimeout(reject, GOODBYE_MS, new Error(i18n.t('session.unreachableTitle')))),
  ]);

async function signOut() {
  await inTime(releaseDevice()).catch(() => {});
  await inTime(signOutRemote()).catch((error) => {
    // The session may have ended by itself meanwhile, which cancels the call.
    if (getErrorStatus(error) !== 401 && session().status === 'signedIn') throw error;
  });
  track('sign_out');
  leaveSession();
}

async function changeServerUrl(text: string): Promise<string> {
  const serverUrl = normalizeServerUrl(text);
  if (!serverUrl || !isValidServerUrl(text)) throw new Error(i18n.t('login.invalidServer'));
  if (serverUrl === session().serverUrl) return serverUrl;
  if (session().status === 'signedIn') await signOut().catch(leaveSession);
  usePrefs.getState().setServerUrl(serverUrl);
  // Whoever hears of the new server in the store may ask it something at once.
  configureApiClient(serverUrl);
  session().setServerUrl(serverUrl);
  track('server_changed', { hosted: isHostedServer(serverUrl) });
  return serverUrl;
}

export const sessionActions = {
  /** Without a provider the user chooses on the server's page. */
  async signInWithBrowser(provider?: SignInProvider) {
    const user = await signInWithBrowser(session().serverUrl, provider, 'android');
    rememberUser(user);
    track('sign_in_completed', { method: provider ?? 'browser' });
    return user;
  },

  /** Takes up the session that the server's login page left in the cookies. */
  async refreshSession() {
    const user = await fetchMe();
    rememberUser(user);
    track('sign_in_completed', { method: 'web' });
    return user;
  },

  /** Asks an unreachable server again, at the user's wish. */
  retryBootstrap() {
    const { serverUrl } = session();
    return probeSession(() => session().status !== 'unreachable' || session().serverUrl !== serverUrl);
  },

  /** Leaves an unreachable server for the login screen. */
  dismissToLogin: () => session().setUser(undefined),

  /** The same for one whose login screen can't be drawn: the user names another before anything is asked. */
  leaveServer() {
    session().setServerUrl('');
    session().setUser(undefined);
  },

  clearLocalSession: leaveSession,

  async signOut() {
    const device = getClaimedDevice();
    await signOut().catch((error) => {
      // The user stays, and so do their notifications.
      if (device) void claimDevice(device);
      throw error;
    });
  },

  changeServerUrl,
};
