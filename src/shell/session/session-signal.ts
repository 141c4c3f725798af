import { useSessionStore } from './session-store';

let session = new AbortController();

/**
 * Whoever waits for something asks this signal afterwards whether the session still lasts. It is aborted as soon as the user
 * leaves, and stays so when they come back. With `own`, that one ends what is under way as well.
 */
export const sessionSignal = (own?: AbortSignal): AbortSignal =>
  own ? AbortSignal.any([session.signal, own]) : session.signal;

useSessionStore.subscribe((now, before) => {
  if (now.serverUrl === before.serverUrl && now.user?.id === before.user?.id) return;
  session.abort();
  session = new AbortController();
});
