import { exchangeMobileAuthCode } from '@/api/auth/mobile';
import type { IUserMeVo } from '@/api/auth/user-me';
import { getAppUrl, openAuthBrowser } from '@/device/auth-browser';

import { buildAuthorizeUrl } from './authorize-url';
import { contentOf } from '../http-client';
import { createCodeChallenge, createCodeVerifier, createState } from './proof-key';
import { useSessionStore } from './session-store';
import type { SignInProvider } from './sign-in-route';
import { parseUrl } from '../server-url';

const AUTH_CALLBACK_PATH = 'auth/callback';
const DEEP_LINK_WAIT_MS = 1500;

interface Attempt {
  /** Only this server may get the code and the secret, which together give a session. */
  serverUrl: string;
  codeVerifier: string;
  state: string;
  result?: Promise<IUserMeVo>;
  /**
   * Whether a link with a wrong answer has ended the wait. Anybody can send such a link. The right answer may still come, and
   * then finishes the sign-in.
   */
  isDisturbed?: boolean;
}

/** The user has left the browser without signing in. */
export class BrowserSignInCancelled extends Error {
  override name = 'BrowserSignInCancelled';

  constructor() {
    super('cancelled');
  }
}

let pending: Attempt | undefined;

export const getCallbackUrl = () => getAppUrl(AUTH_CALLBACK_PATH);

/** The code in a callback, if the callback belongs to the attempt with this `state`. */
export function parseCallbackUrl(url: string, state: string): string | undefined {
  const query = parseUrl(url)?.searchParams;
  return (query?.get('state') === state && query.get('code')) || undefined;
}

async function exchange(code: string, codeVerifier: string): Promise<IUserMeVo> {
  return contentOf(await exchangeMobileAuthCode({ code, codeVerifier }));
}

/**
 * Finishes the sign-in that is under way. A callback can arrive twice, from the browser and as a link, but the code is used
 * only once.
 */
export function completeBrowserSignInFromUrl(url: string): Promise<IUserMeVo> | undefined {
  if (!pending || pending.result) return pending?.result;
  if (pending.serverUrl !== useSessionStore.getState().serverUrl) return undefined;
  const code = parseCallbackUrl(url, pending.state);
  if (code) pending.result = exchange(code, pending.codeVerifier);
  return pending.result;
}

async function finish(attempt: Attempt, callbackUrl?: string): Promise<IUserMeVo> {
  if (callbackUrl) {
    const result = completeBrowserSignInFromUrl(callbackUrl);
    if (result) return result;
    attempt.isDisturbed = true;
    throw new Error('The sign-in callback carried no valid code');
  }
  // A browser that closes by itself looks the same as one that the user has closed. In the first case a link with the answer
  // may still be on its way, so this waits a moment.
  await new Promise((resolve) => setTimeout(resolve, DEEP_LINK_WAIT_MS));
  if (!attempt.result) throw new BrowserSignInCancelled();
  return attempt.result;
}

/**
 * Signs in on the server's own page in the system's browser. If the user is signed in there already, they may simply continue
 * as that user.
 */
export async function signInWithBrowser(
  serverUrl: string,
  provider: SignInProvider | undefined,
  platform: string,
): Promise<IUserMeVo> {
  const attempt: Attempt = { serverUrl, codeVerifier: createCodeVerifier(), state: createState() };
  pending = attempt;
  try {
    const codeChallenge = await createCodeChallenge(attempt.codeVerifier);
    const redirectUri = getCallbackUrl();
    const { state } = attempt;
    const url = buildAuthorizeUrl(serverUrl, { codeChallenge, state, redirectUri, provider, platform });
    return await finish(attempt, await openAuthBrowser(url, redirectUri));
  } finally {
    if (pending === attempt && !attempt.isDisturbed) pending = undefined;
  }
}
