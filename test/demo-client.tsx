import { notifyManager, QueryClient } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { initI18n } from '@/shell/i18n/i18n';
import { dropLateReads } from '@/shell/queries/read-again';

import { withCache } from './with-cache';
import { createApp } from '../demo-server/app';
import { connect } from '../demo-server/connect';
import { takeProblems } from '../demo-server/problems';

/** The query cache of all tests with a demo server. A read that fails is not repeated. */
export const cache = new QueryClient({ defaultOptions: { queries: { retry: false, staleTime: 30_000 } } });

export const { wrapper: CacheProvider } = withCache(cache);

/**
 * Signs in the HTTP client and the global `fetch`, which reads what that client can't, such as the stream of a reply. Calls of
 * `fetch` go through `reach`.
 */
export async function connectStreams(
  server = createApp('.'),
  reach: (request: Request) => Response | Promise<Response> = server.fetch,
) {
  const cookie = await connect(server);
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init);
    request.headers.set('Cookie', cookie);
    return reach(request);
  };
}

/** Lets each test of the file begin with an empty cache, signed in to a fresh demo server. */
export function beginOnDemoServer(signIn: () => Promise<unknown> = async () => connect(createApp('.'))) {
  beforeAll(() => {
    initI18n();
    notifyManager.setNotifyFunction((notify) => act(notify));
    // The query library reports several answers together, a moment later. With a timer, a test that ends before that does not
    // leave them to the next test.
    notifyManager.setScheduler((tell) => setTimeout(tell));
    AppState.currentState = 'active';
  });
  beforeEach(async () => {
    jest.clearAllMocks();
    await signIn();
  });
  afterEach(() => {
    cache.clear();
    dropLateReads();
    expect(takeProblems()).toEqual([]);
  });
}

/** Presses a button. If there are several with this name, the last one is in the sheet on top. */
export const press = async (name: string | RegExp) =>
  fireEvent.press((await screen.findAllByRole('button', { name })).at(-1)!);
