import { prepareApiClient } from '@/api/api-client';

import { isUserInDoubt, sureOfUser } from './check-user';
import { sessionSignal } from './session-signal';

/** Ties each request to its session, and has no change sent while a web page may have signed in somebody else. */
export const tieRequestsToSession = () =>
  prepareApiClient(({ interceptors }) => {
    interceptors.request.use(
      async (request) => {
        await sureOfUser();
        return request;
      },
      undefined,
      { runWhen: ({ method }) => method !== 'get' && isUserInDoubt() },
    );
    // A request belongs to the session that it was sent in: its answer must not reach those who come after. This interceptor
    // runs first, as the last one that is added: by the end of the wait above the session may be another one.
    interceptors.request.use(
      (request) => Object.assign(request, { signal: sessionSignal(request.signal as AbortSignal | undefined) }),
      undefined,
      { synchronous: true },
    );
  });
