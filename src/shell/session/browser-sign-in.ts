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
  /** No other server may learn the code, or the secret that makes it a session. */
  serverUrl: string;
  codeVerifier: string;
  state: string;
  result?: Promise<IUserMeVo>;
  /** A link that anybody may have sent ended the wait. The true one can still come, and finishes the attempt then. */
  isDisturbed?: boolean;
}

/** The user left the browser without signing in. */
export class BrowserSignInCancelled extends Error {
  override name = 'BrowserSignInCancelled';

  constructor() {
    super('cancelled');
  }
}

let pending: Attempt | undefined;

export const getCallbackUrl = () => getAppUrl(AUTH_CALLBACK_PATH);

/** The code that a callback carries for the attempt with this state. */
export function parseCallbackUrl(url: string, state: string): string | undefined {
  const query = parseUrl(url)?.searchParams;
  return (query?.get('state') === state && query.get('code')) || undefined;
}

async function exchange(code: string, codeVerifier: string): Promise<IUserMeVo> {
  return contentOf(await exchangeMobileAuthCode({ code, codeVerifier }));
}

/** Finishes the pending attempt. A callback can arrive twice, by the browser and as a link; its code is used once. */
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
  // A browser that closes by itself looks like one that the user closed: the link may still be on its way.
  await new Promise((resolve) => setTimeout(resolve, DEEP_LINK_WAIT_MS));
  if (!attempt.result) throw new BrowserSignInCancelled();
  return attempt.result;
}

/** Signs in on the server's own pages, as who the system's browser may be signed in already. */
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
