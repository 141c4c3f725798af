import { useSessionStore } from '../session/session-store';

/** The first of all screens, which the user's session decides: the other one is closed to them. */
export const getStartPath = () => (useSessionStore.getState().status === 'signedIn' ? '/' : '/login');
