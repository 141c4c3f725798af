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

/** Hears of every call that the server refused because nobody is signed in. */
export const onUnauthorized = (listener: () => void) => subscribe(unauthorizedListeners, listener);

/** Hears of every call that the server, or the client itself, could not carry out. */
export const onRequestFailed = (listener: (failure: RequestFailure) => void) => subscribe(failureListeners, listener);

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

/** Whatever this client reads is there, and a record that could not be read as one is cut off. */
const isFragment = ({ data, config: { method, responseType = 'json' } }: AxiosResponse) =>
  data === null ? method === 'get' : responseType === 'json' && typeof data === 'string' && /^[{[]/.test(data);

export const cutOffError = () => new HttpError({ message: CUT_OFF, code: HttpErrorCode.NETWORK_ERROR }, 0);

/** Something on the way to the server may swallow an answer, or its end, and call that a success. */
function refuseFragment(response: AxiosResponse): AxiosResponse {
  if (isFragment(response)) throw cutOffError();
  return response;
}

/** What a change gives back. Many give nothing, so only the caller knows that there has to be something. */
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
