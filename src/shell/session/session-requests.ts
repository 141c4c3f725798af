import { prepareApiClient } from '@/api/api-client';

import { isUserInDoubt, sureOfUser } from './check-user';
import { useSessionStore } from './session-store';

let requests = new AbortController();

/** Ends what is under way for the user who is signed in now, as soon as somebody else is, or nobody, or when `own` says so. */
export const sessionSignal = (own?: AbortSignal): AbortSignal =>
  own ? AbortSignal.any([requests.signal, own]) : requests.signal;

// A request belongs to the server and the user that it was sent for: its answer must not reach those who come after.
useSessionStore.subscribe((now, before) => {
  if (now.serverUrl === before.serverUrl && now.user?.id === before.user?.id) return;
  requests.abort();
  requests = new AbortController();
});

prepareApiClient(({ interceptors }) => {
  interceptors.request.use(
    async (request) => {
      await sureOfUser();
      return request;
    },
    undefined,
    { runWhen: ({ method }) => method !== 'get' && isUserInDoubt() },
  );
  // The last one that is added runs first: by the end of that wait the session may be another one.
  interceptors.request.use(
    (request) => Object.assign(request, { signal: sessionSignal(request.signal as AbortSignal | undefined) }),
    undefined,
    { synchronous: true },
  );
});
