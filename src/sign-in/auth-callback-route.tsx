import { useFocusEffect, useLocalSearchParams, useRouter } from 'expo-router';

import { getStartPath } from '@/shell/navigation/start-path';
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
  const router = useRouter();

  useFocusEffect(() => {
    if (code && state) finishSignIn({ code, state });
    // Back to the login screen that waits below: a second one on top of it would hide why a sign-in failed.
    router.dismissTo(getStartPath());
  });

  return null;
}
