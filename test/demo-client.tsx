import { notifyManager, QueryClient } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { initI18n } from '@/shell/i18n/i18n';

import { withCache } from './with-cache';
import { createApp } from '../demo-server/app';
import { connect } from '../demo-server/connect';
import { takeProblems } from '../demo-server/problems';

/** What the client has read. A read that fails is not repeated. */
export const cache = new QueryClient({ defaultOptions: { queries: { retry: false, staleTime: 30_000 } } });

export const { wrapper: CacheProvider } = withCache(cache);

/** Signs in, also for what the client asks past its HTTP client, such as the stream of a reply. It goes there by `reach`. */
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

/** Each test begins with nothing read, signed in to a demo server where nothing has happened yet. */
export function beginOnDemoServer(signIn: () => Promise<unknown> = async () => connect(createApp('.'))) {
  beforeAll(() => {
    initI18n();
    notifyManager.setNotifyFunction((notify) => act(notify));
    // The client tells of several answers together; a test that ends before that would leave them to the next one.
    notifyManager.setScheduler((tell) => setTimeout(tell));
    AppState.currentState = 'active';
  });
  beforeEach(async () => {
    jest.clearAllMocks();
    await signIn();
  });
  afterEach(() => {
    cache.clear();
    expect(takeProblems()).toEqual([]);
  });
}

/** Of buttons with the same name, the last one is that of the sheet on top. */
export const press = async (name: string | RegExp) =>
  fireEvent.press((await screen.findAllByRole('button', { name })).at(-1)!);
