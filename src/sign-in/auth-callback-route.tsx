import { useLocalSearchParams } from 'expo-router';

import { useLinkRoute } from '@/shell/navigation/use-link-route';
import { completeBrowserSignInFromUrl, getCallbackUrl } from '@/shell/session/browser-sign-in';
import { rememberUser } from '@/shell/session/signed-in-user';

function finishSignIn(query: { code: string; state: string }) {
  completeBrowserSignInFromUrl(`${getCallbackUrl()}?${new URLSearchParams(query)}`)?.then(rememberUser, (error) =>
    console.warn('[auth] auth/callback exchange failed', error),
  );
}

/** Where the browser sends the user back to after a sign-in. */
export function AuthCallbackRoute() {
  const { code, state } = useLocalSearchParams<{ code?: string; state?: string }>();
  useLinkRoute(() => {
    if (code && state) finishSignIn({ code, state });
    return undefined;
  });
  return null;
}
