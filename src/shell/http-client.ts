import type { AxiosResponse } from 'axios';

import { prepareApiClient } from '@/api/api-client';
import { HttpError, HttpErrorCode } from '@/core/http-error';

import { getErrorStatus } from './error-message';
import { CLIENT_HEADERS } from './user-agent';

const TIMEOUT_MS = 30_000;

export interface IRequestFailure {
  method?: string;
  url?: string;
  status?: number;
}

const unauthorizedListeners = new Set<() => void>();
const failureListeners = new Set<(failure: IRequestFailure) => void>();

function subscribe<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Hears of every call that the server refused because nobody is signed in. */
export const onUnauthorized = (listener: () => void) => subscribe(unauthorizedListeners, listener);

/** Hears of every call that the server, or the client itself, could not carry out. */
export const onRequestFailed = (listener: (failure: IRequestFailure) => void) => subscribe(failureListeners, listener);

function notifyListeners(error: any) {
  const status = getErrorStatus(error);
  if (status === 401) {
    // A share that wants its password answers 401 as well, and says nothing about the session.
    if (error.code !== HttpErrorCode.UNAUTHORIZED_SHARE) unauthorizedListeners.forEach((listener) => listener());
  } else if (status === undefined || status >= 500) {
    const { method, url } = error?.config ?? {};
    failureListeners.forEach((listener) => listener({ method, url, status }));
  }
}

/** Whatever this client reads is there: a success without content comes from something on the way to the server. */
function refuseNothing(response: AxiosResponse): AxiosResponse {
  if (response.config.method !== 'get' || response.data !== null) return response;
  throw new HttpError({ message: 'The answer is empty', code: HttpErrorCode.NETWORK_ERROR }, 0);
}

prepareApiClient(({ interceptors }) =>
  interceptors.response.use(refuseNothing, (error) => {
    notifyListeners(error);
    return Promise.reject(error);
  }),
);

/** Points the shared client at a server. */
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
