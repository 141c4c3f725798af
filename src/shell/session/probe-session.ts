import { isCancel } from 'axios';

import { getErrorStatus } from '../error-message';
import { explainError } from '../explain-error';
import { meetOtherUser } from './check-user';
import { fetchMe } from './session-calls';
import { useSessionStore } from './session-store';
import { signedInId } from './signed-in-id';
import { dropSession, rememberUser } from './signed-in-user';

/**
 * Asks the server who is signed in. A start that goes on as the last user takes up nobody else. A silent probe says nothing of
 * a server that does not answer.
 */
export function probeSession(isStale: () => boolean, silent = false): Promise<void> {
  // Nobody is called back from the login screen.
  const isCancelled = () => isStale() || useSessionStore.getState().status === 'signedOut';
  return fetchMe().then(
    (user) => {
      if (isCancelled()) return;
      const expected = signedInId();
      return expected && expected !== user.id ? meetOtherUser(user) : rememberUser(user);
    },
    (error) => {
      // The call itself is cancelled when the server or the user changes.
      if (isCancelled() || isCancel(error)) return;
      if (getErrorStatus(error) === 401) return dropSession();
      console.warn('[session] bootstrap failed', error);
      if (!silent) useSessionStore.getState().setBootstrapError(explainError(error));
    },
  );
}
