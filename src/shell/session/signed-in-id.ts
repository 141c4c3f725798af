import { useSessionStore } from './session-store';

export const signedInId = () => useSessionStore.getState().user?.id;

/** Whether this account, for which something was begun, is still the one that is signed in. */
export const isSignedIn = (userId?: string) => userId !== undefined && userId === signedInId();
