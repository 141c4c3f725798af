import { useSessionStore } from './session-store';

export const signedInId = () => useSessionStore.getState().user?.id;
