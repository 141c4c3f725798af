import { MOBILE_AUTH_PAGE, MOBILE_AUTH_PLATFORM_PARAM } from '@/api/auth/mobile';

import type { SignInProvider } from './sign-in-route';

interface AuthorizeOptions {
  codeChallenge: string;
  state: string;
  redirectUri: string;
  provider?: SignInProvider;
  platform?: string;
}

function pageUrl(serverUrl: string, path: string, query: Record<string, string>): URL {
  const url = new URL(path, serverUrl);
  url.search = new URLSearchParams(query).toString();
  return url;
}

/**
 * The address of the page that signs the user in and sends them back with a code. With a provider, the way leads through the
 * provider's own page.
 */
export function buildAuthorizeUrl(serverUrl: string, options: AuthorizeOptions): string {
  const { codeChallenge, state, redirectUri, provider, platform } = options;
  const authPage = pageUrl(serverUrl, MOBILE_AUTH_PAGE, {
    code_challenge: codeChallenge,
    state,
    redirect_uri: redirectUri,
    ...(platform && { [MOBILE_AUTH_PLATFORM_PARAM]: platform }),
  });
  if (!provider) return authPage.href;
  const target = authPage.pathname + authPage.search;
  const first =
    provider === 'email'
      ? pageUrl(serverUrl, '/auth/login', { redirect: target })
      : pageUrl(serverUrl, `/api/auth/${provider}`, { redirect_uri: target });
  return first.href;
}
