import { type Query, QueryClient } from '@tanstack/react-query';
import { persistQueryClientRestore, persistQueryClientSubscribe } from '@tanstack/react-query-persist-client';

import { HttpError, HttpErrorCode } from '@/core/http-error';
import { keyValueStore } from '@/device/key-value-store';

import { MAX_PERSISTED_PAGE_BYTES, shouldPersistQuery } from './persisted-queries';
import { queryKeys } from './query-keys';
import { clearPersistedQueries, persistOptions } from './query-persister';

jest.mock('@/device/key-value-store');

const KEY = 'orvane-query-cache';
const DAY_MS = 24 * 60 * 60 * 1000;

let client: QueryClient;
let stop: () => void;

const restored = async (buster = persistOptions.buster) => {
  const next = new QueryClient();
  await persistQueryClientRestore({ ...persistOptions, buster, queryClient: next });
  return next;
};
const writeNow = () => jest.advanceTimersByTimeAsync(3000);

beforeEach(async () => {
  jest.useFakeTimers();
  await clearPersistedQueries();
  client = new QueryClient();
  stop = persistQueryClientSubscribe({ ...persistOptions, queryClient: client });
  jest.mocked(keyValueStore.setItem).mockClear();
});
afterEach(() => {
  stop();
  client.clear();
});

const page = (length: number) => ({ text: 'x'.repeat(length - '{"text":""}'.length) });

test.each([
  ['a base list', queryKeys.spaceBases('spc'), [], 'success', true],
  ['a failed read', queryKeys.bases, [], 'error', false],
  ['another family', queryKeys.appSummary('bse', 'app'), {}, 'success', false],
  ['no starter cards', queryKeys.chatStarters('bse', 'home'), { cards: [] }, 'success', false],
  ['starter cards', queryKeys.chatStarters('bse', 'home'), { cards: [{}] }, 'success', true],
  ['the latest page of a chat', queryKeys.chatMessages('bse', 'cht'), page(MAX_PERSISTED_PAGE_BYTES), 'success', true],
  ['a larger page', queryKeys.chatMessages('bse', 'cht'), page(MAX_PERSISTED_PAGE_BYTES + 1), 'success', false],
  ['all messages of a chat', queryKeys.chatMessagesAll('bse', 'cht'), {}, 'success', false],
])('kept or not: %s', (_title, queryKey, data, status, expected) => {
  expect(shouldPersistQuery({ queryKey, state: { status, data } } as unknown as Query)).toBe(expected);
});

test('the next start finds what was read, but no token and no password', async () => {
  const app = { id: 'app1', name: 'Shop', metaData: { publicUrl: 'https://shop.example' } };
  const view = { id: 'viw1', shareMeta: { allowCopy: true } };
  client.setQueryData(queryKeys.app('bse', 'app1'), { ...app, accessToken: 'secret-token' });
  client.setQueryData(queryKeys.tableViews('tbl'), [{ ...view, shareMeta: { ...view.shareMeta, password: 'secret' } }]);
  await writeNow();
  expect(await keyValueStore.getItem(KEY)).not.toContain('secret');
  const next = await restored();
  expect(next.getQueryData(queryKeys.app('bse', 'app1'))).toEqual(app);
  expect(next.getQueryData(queryKeys.tableViews('tbl'))).toEqual([view]);
});

test('many changes are one write, and one that brings nothing new to keep is none', async () => {
  for (let i = 0; i < 20; i++) client.setQueryData(queryKeys.spaces, [i]);
  await writeNow();
  expect(keyValueStore.setItem).toHaveBeenCalledTimes(1);
  client.setQueryData(queryKeys.notificationUnread, 7);
  await writeNow();
  expect(keyValueStore.setItem).toHaveBeenCalledTimes(1);
  client.setQueryData(queryKeys.spaces, [19]);
  await writeNow();
  expect(keyValueStore.setItem).toHaveBeenCalledTimes(1);
});

test.each([
  ['keeps its last answer while the server is out of reach', 0, ['space']],
  ['goes when the server refuses it', 403, undefined],
])('a read that fails %s', async (_title, status, expected) => {
  client.setQueryData(queryKeys.spaces, ['space']);
  const error = new HttpError('No', status, HttpErrorCode.NETWORK_ERROR);
  await client.fetchQuery({ queryKey: queryKeys.spaces, queryFn: () => Promise.reject(error) }).catch(() => {});
  await writeNow();
  const next = await restored();
  expect(next.getQueryData(queryKeys.spaces)).toEqual(expected);
  expect(next.getQueryState(queryKeys.spaces)?.error ?? null).toBeNull();
});

test('a read that nobody repeated for a week is left out, as is the cache of another version', async () => {
  client.setQueryData(queryKeys.spaces, ['old'], { updatedAt: Date.now() - 7 * DAY_MS });
  client.setQueryData(queryKeys.bases, ['new']);
  await writeNow();
  const next = await restored();
  expect(
    next
      .getQueryCache()
      .getAll()
      .map(({ queryKey }) => queryKey),
  ).toEqual([queryKeys.bases]);
  expect((await restored('another')).getQueryCache().getAll()).toEqual([]);
});

test('an account that leaves while the cache is restored stays away', async () => {
  client.setQueryData(queryKeys.spaces, ['of the old account']);
  await writeNow();
  const restoring = restored();
  await clearPersistedQueries();
  expect((await restoring).getQueryCache().getAll()).toEqual([]);
  await writeNow();
  expect(await keyValueStore.getItem(KEY)).toBeNull();
});
