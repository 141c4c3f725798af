import { type ReactNode, useEffect } from 'react';

import { onUnauthorized } from '../http-client';
import { bootstrapSession } from './bootstrap-session';
import { retryUnreachable } from './retry-unreachable';
import { tieRequestsToSession } from './session-requests';
import { useSessionStore } from './session-store';
import { dropSession } from './signed-in-user';

tieRequestsToSession();

/** Starts the session, asks an unreachable server again, and ends the session when the server refuses a call. */
export function SessionProvider({ children }: { children: ReactNode }) {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  const isUnreachable = useSessionStore((state) => state.status === 'unreachable');

  useEffect(() => {
    let unmounted = false;
    void bootstrapSession(() => unmounted);
    return () => {
      unmounted = true;
    };
  }, []);

  useEffect(() => (isUnreachable ? retryUnreachable() : undefined), [isUnreachable, serverUrl]);

  useEffect(
    () =>
      onUnauthorized(() => {
        if (useSessionStore.getState().status === 'signedIn') dropSession();
      }),
    [],
  );

  return children;
}
