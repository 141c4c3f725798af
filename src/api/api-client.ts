import { type AxiosInstance, create, type InternalAxiosRequestConfig } from 'axios';

import { generateWindowId } from '@/core/id';

import { readRefusal } from './read-refusal';
import { refuseWebPage } from './refuse-web-page';
import { toHttpError } from './to-http-error';

/**
 * A server that works for many users can install such a store, so that each piece of its work has a client of its own.
 */
interface IApiClientStore {
  getStore(): AxiosInstance | undefined;
  run<Result>(client: AxiosInstance, work: () => Result): Result;
}

const STORE_SLOT = Symbol.for('orvane.api-client-store');
const WINDOW_ID_HEADER = 'X-Window-Id';

const installedStore = () => (globalThis as { [STORE_SLOT]?: IApiClientStore })[STORE_SLOT];

/** The server sends an empty body in place of null. */
function readEmptyBody(this: InternalAxiosRequestConfig, body: unknown) {
  return body === '' && this.responseType !== 'text' ? null : body;
}

/**
 * In Node, axios would read the bytes of a file as text, and would send a file with the type of the file, whatever the
 * headers say. With `fetch` it does neither.
 */
const keepBytes = (config: InternalAxiosRequestConfig) => {
  const isFileInNode =
    typeof XMLHttpRequest === 'undefined' && (config.responseType === 'blob' || config.data instanceof Blob);
  return isFileInNode && Array.isArray(config.adapter) ? { ...config, adapter: 'fetch' } : config;
};

export function createApiClient(): AxiosInstance {
  const client = create({
    baseURL: '/api',
    // An address in place of a path must not send the request, with its token, to another server.
    allowAbsoluteUrls: false,
  });
  client.defaults.transformResponse = [readEmptyBody, ...[client.defaults.transformResponse!].flat()];
  client.interceptors.request.use(keepBytes, undefined, { synchronous: true });
  client.interceptors.response.use(refuseWebPage, async (error) => {
    await readRefusal(error);
    throw toHttpError(error);
  });
  return client;
}

let defaultClient: AxiosInstance | undefined;
const preparations: ((client: AxiosInstance) => void)[] = [];

function getDefaultClient() {
  if (!defaultClient) {
    defaultClient = createApiClient();
    for (const prepare of preparations.splice(0)) prepare(defaultClient);
  }
  return defaultClient;
}

/**
 * Changes the client that all calls share. The client is made for the first call, so that the start of an app does not
 * wait for it.
 */
export function prepareApiClient(prepare: (client: AxiosInstance) => void) {
  if (defaultClient) prepare(defaultClient);
  else preparations.push(prepare);
}

export const getApiClient = () => installedStore()?.getStore() ?? getDefaultClient();

export function runWithApiClient<Result>(client: AxiosInstance, work: () => Result): Result {
  const store = installedStore();
  return store ? store.run(client, work) : work();
}

/** Stands for the client that `getApiClient` gives at the moment of each use. */
export const apiClient = new Proxy({} as AxiosInstance, {
  get(_, property: keyof AxiosInstance) {
    const client = getApiClient();
    const member = client[property];
    return typeof member === 'function' ? member.bind(client) : member;
  },
});

/** The server keeps the steps for undo and redo by window. This client counts as one window as long as it exists. */
export function ensureUndoRedoWindowIdHeader(windowId = generateWindowId()): string {
  const { common } = getApiClient().defaults.headers;
  const [, current] =
    Object.entries(common).find(([name]) => name.toLowerCase() === WINDOW_ID_HEADER.toLowerCase()) ?? [];
  if (typeof current === 'string') return current;
  common[WINDOW_ID_HEADER] = windowId;
  return windowId;
}

interface IApiConfig {
  token: string;
  enableUndoRedo?: boolean;
  endpoint?: string;
}

/** For scripts that call the server with a personal access token. */
export function configApi({ token, enableUndoRedo, endpoint = 'https://app.orvane.example' }: IApiConfig) {
  if (!token) {
    throw new Error(`token is required, visit ${endpoint}/setting/personal-access-token to get one`);
  }
  const { defaults } = getDefaultClient();
  // Removes the slash at the end that an address has when it was copied from a browser.
  defaults.baseURL = `${endpoint.replace(/\/+$/, '')}/api`;
  defaults.headers.common.Authorization = `Bearer ${token}`;
  if (enableUndoRedo) ensureUndoRedoWindowIdHeader();
  return apiClient;
}
