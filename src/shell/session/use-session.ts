import { useShallow } from 'zustand/react/shallow';

import { sessionActions } from './session-actions';
import { useSessionStore } from './session-store';

/** The session, with all actions that change it. */
export const useSession = () =>
  useSessionStore(
    useShallow(({ status, user, serverUrl, bootstrapError }) => ({
      status,
      user,
      serverUrl,
      bootstrapError,
      ...sessionActions,
    })),
  );
