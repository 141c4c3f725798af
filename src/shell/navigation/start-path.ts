import { useSessionStore } from '../session/session-store';

/** The first screen: the home for a user who is signed in, and the login for anybody else. */
export const getStartPath = () => (useSessionStore.getState().status === 'signedIn' ? '/' : '/login');
