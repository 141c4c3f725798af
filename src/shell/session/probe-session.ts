import { isCancel } from 'axios';

import { getErrorStatus } from '../error-message';
import { explainError } from '../explain-error';
import { meetOtherUser } from './check-user';
import { fetchMe } from './session-calls';
import { useSessionStore } from './session-store';
import { signedInId } from './signed-in-id';
import { dropSession, rememberUser } from './signed-in-user';

/**
 * Asks the server who is signed in. The client never simply continues as somebody else than the user with whom it has started.
 * With `silent`, a server that does not answer is not reported.
 */
export function probeSession(isStale: () => boolean, silent = false): Promise<void> {
  // If the login screen is open by now, the answer must not take the user away from it.
  const isCancelled = () => isStale() || useSessionStore.getState().status === 'signedOut';
  return fetchMe().then(
    (user) => {
      if (isCancelled()) return;
      const expected = signedInId();
      return expected && expected !== user.id ? meetOtherUser(user) : rememberUser(user);
    },
    (error) => {
      // The call is also cancelled when the server or the user changes.
      if (isCancelled() || isCancel(error)) return;
      if (getErrorStatus(error) === 401) return dropSession();
      console.warn('[session] bootstrap failed', error);
      if (!silent) useSessionStore.getState().setBootstrapError(explainError(error));
    },
  );
}
