import type { AxiosResponse } from 'axios';

import { prepareApiClient } from '@/api/api-client';
import { HttpError, HttpErrorCode } from '@/core/http-error';

import { getErrorStatus } from './error-message';
import { CLIENT_HEADERS } from './user-agent';

const TIMEOUT_MS = 30_000;
const CUT_OFF = 'The answer of the server did not arrive whole';

export interface RequestFailure {
  method?: string;
  url?: string;
  status?: number;
}

const unauthorizedListeners = new Set<() => void>();
const failureListeners = new Set<(failure: RequestFailure) => void>();

function subscribe<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Calls the listener each time when the server refuses a call because nobody is signed in. */
export const onUnauthorized = (listener: () => void) => subscribe(unauthorizedListeners, listener);

/** Calls the listener each time when a call fails because of the server, or because of a fault in the client. */
export const onRequestFailed = (listener: (failure: RequestFailure) => void) => subscribe(failureListeners, listener);

function notifyListeners(error: any) {
  const status = getErrorStatus(error);
  if (status === 401) {
    // A share that asks for its password also answers 401. That does not mean that the session has ended.
    if (error.code !== HttpErrorCode.UNAUTHORIZED_SHARE) unauthorizedListeners.forEach((listener) => listener());
  } else if (status === undefined || status >= 500) {
    const { method, url } = error?.config ?? {};
    failureListeners.forEach((listener) => listener({ method, url, status }));
  }
}

/**
 * Whether an answer is missing or cut off. A read always gives something, and JSON that could not be parsed has lost its end.
 */
const isFragment = ({ data, config: { method, responseType = 'json' } }: AxiosResponse) =>
  data === null ? method === 'get' : responseType === 'json' && typeof data === 'string' && /^[{[]/.test(data);

export const cutOffError = () => new HttpError({ message: CUT_OFF, code: HttpErrorCode.NETWORK_ERROR }, 0);

/** Fails for such an answer: a proxy may lose an answer, or the end of it, and still report success. */
function refuseFragment(response: AxiosResponse): AxiosResponse {
  if (isFragment(response)) throw cutOffError();
  return response;
}

/**
 * The content of the answer to a change. Many changes have no content, so only the caller knows that it must not be missing.
 */
export function contentOf<Data>({ data }: { data: Data }): Data {
  if (data === null) throw cutOffError();
  return data;
}

prepareApiClient(({ interceptors }) =>
  interceptors.response.use(refuseFragment, (error) => {
    notifyListeners(error);
    return Promise.reject(error);
  }),
);

/** Makes the shared client send its calls to this server. */
export const configureApiClient = (serverUrl: string) =>
  prepareApiClient(({ defaults }) => {
    defaults.baseURL = `${serverUrl}/api`;
    defaults.withCredentials = true;
    defaults.timeout = TIMEOUT_MS;
    Object.assign(defaults.headers.common, CLIENT_HEADERS);
  });

export const setApiLanguage = (language: string) =>
  prepareApiClient(({ defaults }) => {
    defaults.headers.common['x-lang'] = language;
  });

export const setApiRegion = (region?: string) =>
  prepareApiClient(({ defaults: { headers } }) => {
    if (region) headers.common['x-region'] = region;
    else delete headers.common['x-region'];
  });
