import { type Query, QueryObserver } from '@tanstack/react-query';

import { HttpError, HttpErrorCode } from '@/core/http-error';
import { keyValueStore } from '@/device/key-value-store';

import { MAX_PERSISTED_PAGE_BYTES, shouldPersistQuery } from './persisted-queries';
import { queryClient as client } from './query-client';
import { queryKeys } from './query-keys';
import { clearPersistedQueries, persistOptions, startQueryPersister } from './query-persister';

const DAY_MS = 24 * 60 * 60 * 1000;

let stop = () => {};

/**
 * Starts the client again. Gives the reads that are in the cache before the first frame, and those that are there a moment
 * later.
 */
async function restart() {
  stop();
  client.clear();
  const keys = () =>
    client
      .getQueryCache()
      .getAll()
      .map(({ queryKey }) => queryKey);
  stop = startQueryPersister();
  const atOnce = keys();
  await jest.advanceTimersByTimeAsync(1000);
  return { atOnce, later: keys() };
}
const writeNow = () => jest.advanceTimersByTimeAsync(3000);
const storedText = async () => (await Promise.all((await keyValueStore.getKeys()).map(keyValueStore.getItem))).join();
const show = (queryKey: readonly unknown[]) =>
  new QueryObserver(client, { queryKey, staleTime: Infinity }).subscribe(() => {});

beforeEach(async () => {
  jest.useFakeTimers();
  await clearPersistedQueries();
  stop = startQueryPersister();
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
  ['a key that begins with a list', [queryKeys.me], {}, 'success', false],
  ['a key that begins like no family', ['constructor'], {}, 'success', false],
  ['no starter cards', queryKeys.chatStarters('bse', 'home'), { cards: [] }, 'success', false],
  ['starter cards', queryKeys.chatStarters('bse', 'home'), { cards: [{}] }, 'success', true],
  ['the latest page of a chat', queryKeys.chatMessages('bse', 'cht'), page(MAX_PERSISTED_PAGE_BYTES), 'success', true],
  ['a larger page', queryKeys.chatMessages('bse', 'cht'), page(MAX_PERSISTED_PAGE_BYTES + 1), 'success', false],
  ['all messages of a chat', queryKeys.chatMessagesAll('bse', 'cht'), {}, 'success', false],
])('whether a read is stored: %s', (_title, queryKey, data, status, expected) => {
  expect(shouldPersistQuery({ queryKey, state: { status, data } } as unknown as Query)).toBe(expected);
});

test('the next start has everything that was read, except tokens and passwords', async () => {
  const app = { id: 'app1', name: 'Shop', metaData: { publicUrl: 'https://shop.example' } };
  const view = { id: 'viw1', shareMeta: { allowCopy: true } };
  client.setQueryData(queryKeys.app('bse', 'app1'), { ...app, accessToken: 'secret-token' });
  client.setQueryData(queryKeys.tableViews('tbl'), [{ ...view, shareMeta: { ...view.shareMeta, password: 'secret' } }]);
  await writeNow();
  expect(await storedText()).not.toContain('secret');
  await restart();
  expect(client.getQueryData(queryKeys.app('bse', 'app1'))).toEqual(app);
  expect(client.getQueryData(queryKeys.tableViews('tbl'))).toEqual([view]);
});

test('a read that is not in the list of families can say itself what is stored, and stays stored if nobody reads it for a while', async () => {
  const read = { queryKey: ['weather'], queryFn: async () => ({ city: 'Oslo', token: 'secret' }) };
  await client.fetchQuery({ ...read, meta: { stored: { without: ['token'] } } });
  await client.fetchQuery({ ...read, queryKey: ['stars'] });
  await writeNow();
  await restart();
  client.setQueryData(queryKeys.spaces, ['another change']);
  await writeNow();
  expect((await restart()).later).toEqual([['weather'], queryKeys.spaces]);
  expect(client.getQueryData(['weather'])).toEqual({ city: 'Oslo' });
});

test('the reads of the last screen are there before the first frame, and all others later', async () => {
  const chat = queryKeys.chatMessages('bse', 'cht');
  for (const key of [queryKeys.spaces, queryKeys.bases, chat]) client.setQueryData(key, ['read']);
  const leaveSpaces = show(queryKeys.spaces);
  const leaveChat = show(chat);
  await writeNow();
  leaveChat();
  client.setQueryData(queryKeys.spaces, ['read again']);
  await writeNow();
  client.removeQueries({ queryKey: queryKeys.bases });
  await writeNow();
  leaveSpaces();
  expect(await restart()).toEqual({ atOnce: [queryKeys.spaces], later: [queryKeys.spaces, chat] });
});

test('many changes are written together, and only reads that have changed are written', async () => {
  client.setQueryData(queryKeys.bases, ['base']);
  for (let i = 0; i < 20; i++) client.setQueryData(queryKeys.spaces, [i]);
  await writeNow();
  jest.mocked(keyValueStore.setItem).mockClear();
  for (let i = 0; i < 20; i++) client.setQueryData(queryKeys.spaces, [20 + i]);
  await writeNow();
  expect(keyValueStore.setItem).toHaveBeenCalledTimes(1);
  client.setQueryData(queryKeys.notificationUnread, 7);
  client.setQueryData(queryKeys.spaces, [39]);
  await writeNow();
  expect(keyValueStore.setItem).toHaveBeenCalledTimes(1);
});

test.each([
  ['keeps its last answer while the server is out of reach', 0, ['space']],
  ['goes when the server refuses it', 403, undefined],
])('a read that fails %s', async (_title, status, expected) => {
  client.setQueryData(queryKeys.spaces, ['space']);
  const error = new HttpError('No', status, HttpErrorCode.NETWORK_ERROR);
  const queryFn = () => Promise.reject(error);
  await client.fetchQuery({ queryKey: queryKeys.spaces, queryFn, staleTime: 0, retry: false }).catch(() => {});
  await writeNow();
  await restart();
  expect(client.getQueryData(queryKeys.spaces)).toEqual(expected);
  expect(client.getQueryState(queryKeys.spaces)?.error ?? null).toBeNull();
});

test('what is restored is read again by whoever shows it, and not written again', async () => {
  const queryKey = queryKeys.basePermission('bse');
  client.setQueryData(queryKey, {});
  await writeNow();
  jest.mocked(keyValueStore.setItem).mockClear();
  await restart();
  await writeNow();
  expect(client.getQueryCache().find({ queryKey })?.isStaleByTime(60_000)).toBe(true);
  expect(keyValueStore.setItem).not.toHaveBeenCalled();
});

test('if the clock was corrected before the start, a read still gets out of date like any other', async () => {
  client.setQueryData(queryKeys.spaces, ['space'], { updatedAt: Date.now() + 7 * DAY_MS });
  await writeNow();
  await restart();
  expect(client.getQueryCache().find({ queryKey: queryKeys.spaces })?.isStaleByTime(500)).toBe(true);
});

test('a read that is a week old is left out, and so is everything that another version has stored', async () => {
  client.setQueryData(queryKeys.spaces, ['old'], { updatedAt: Date.now() - 7 * DAY_MS });
  client.setQueryData(queryKeys.bases, ['new']);
  await writeNow();
  expect((await restart()).later).toEqual([queryKeys.bases]);
  const { buster } = persistOptions;
  persistOptions.buster = 'another';
  expect((await restart()).later).toEqual([]);
  persistOptions.buster = buster;
  expect(await storedText()).toBe('');
});

test('nothing of an account comes back if the user signs out while the cache is being restored', async () => {
  client.setQueryData(queryKeys.spaces, ['of the old account']);
  await writeNow();
  const restarting = restart();
  await clearPersistedQueries();
  expect((await restarting).later).toEqual([]);
  await writeNow();
  expect(await storedText()).toBe('');
});
